using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>A button that the back key can press.</summary>
public sealed class ArrowsButtonBehaviour : ButtonWidget
{
    public bool isHookEsc;

    public event EventHandler? Click;

    protected override void DoTouch() => Click.Raise(this, EventArgs.Empty);

    protected override void Update()
    {
        if (isHookEsc && BackKey.IsFor(Object)) DoTouch();
    }
}
