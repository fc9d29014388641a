using System.Collections;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Closes its view a moment after it has announced it.</summary>
public sealed class CloseUIViewWithDelay : CloseUIView
{
    /// <summary>In seconds.</summary>
    public float delay = 0.5f;

    /// <summary>The button itself may be gone before the view is.</summary>
    protected override void OnAction()
    {
        widgetSettings.canExecute = false;
        RoutineHelper.StartRoutine(CloseSoon());
    }

    private IEnumerator CloseSoon()
    {
        yield return Wait.RealSeconds(delay);
        base.OnAction();
    }
}
