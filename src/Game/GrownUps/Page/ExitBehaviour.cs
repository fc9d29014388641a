using System.Collections;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Lets a panel play its last movement before its view closes.</summary>
public sealed class ExitBehaviour : ButtonWidget
{
    private static readonly int Close = Animator.StringToHash("Close"), OpenLanguage = Animator.StringToHash("OpenLanguage");

    /// <summary>The view's own button.</summary>
    public ButtonWidget closeUI = null!;

    public Animator animator = null!;

    /// <summary>The back key presses it, too.</summary>
    public bool isHookEsc;

    protected override void DoTouch() => StartRoutine(CloseAfterAnimation());

    protected override void Update()
    {
        // An open list is shut first.
        if (isHookEsc && !animator.GetBool(OpenLanguage) && BackKey.IsFor(Object)) Touch();
    }

    private IEnumerator CloseAfterAnimation()
    {
        widgetSettings.canExecute = false;
        animator.SetTrigger(Close);
        animator.SetBool(OpenLanguage, false);
        while (!animator.CurrentState.IsTag("Close")) yield return null;
        while (animator.CurrentState.IsTag("Close")) yield return null;
        closeUI.Object.SendMessage("Touch");
    }
}
