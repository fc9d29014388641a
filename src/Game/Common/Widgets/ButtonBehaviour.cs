using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>
/// A button for a child, a thing in the scene: it acts the moment it is pressed, whatever other buttons do, and wobbles meanwhile.
/// </summary>
public class ButtonBehaviour : DUIWobbleReaction
{
    /// <summary>The back key presses it, too.</summary>
    public bool isHookEsc;

    public event EventHandler? Click;

    protected override void DoTouch() => Click.Raise(this, EventArgs.Empty);

    protected override void Update()
    {
        if (isHookEsc && BackKey.IsFor(Object)) DoTouch();
    }
}
