using Vuro.ToolKit.Utilities.Gui.Effects;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Covers the screen while a button changes something behind the cover. A button that goes before that uncovers it.</summary>
/// <param name="covered">Seconds between the end of the fade and the change behind it.</param>
public sealed class ScreenCover(ButtonWidget button, float covered = 0.2f)
{
    private float? inTime;

    /// <summary>Changes something at once or, with a fade, behind the cover. The button sleeps until the result is seen.</summary>
    public void Change(bool fading, float fadingOutTime, float fadingInTime, Action change)
    {
        if (!fading)
        {
            change();
            return;
        }
        button.widgetSettings.canExecute = false;
        Run(fadingOutTime, fadingInTime, () =>
        {
            button.StartRoutine(RoutineHelper.WaitThenCallback(fadingInTime, () => button.widgetSettings.canExecute = true));
            change();
        });
    }

    /// <param name="change">Whatever becomes of it, the screen is uncovered.</param>
    public void Run(float fadingOutTime, float fadingInTime, Action change)
    {
        inTime = fadingInTime;
        ZvScreenFaderController.Run(QuentaAppFadingMode.OutContinued, fadingOutTime);
        button.StartRoutine(RoutineHelper.WaitThenCallback(fadingOutTime + covered, () =>
        {
            Guard.Run(change);
            Uncover();
        }));
    }

    /// <summary>To be called when the button goes.</summary>
    public void Uncover()
    {
        if (inTime is not { } duration) return;
        inTime = null;
        ZvScreenFaderController.Run(QuentaAppFadingMode.In, duration);
    }
}
