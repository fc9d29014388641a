namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>A way that a finger has to go from its start to its end.</summary>
public abstract class SwipeControl : Behaviour
{
    /// <summary>Raised with the share of the way when the finger lets go, or has arrived.</summary>
    public event Action<float>? SwipeFinished;

    public abstract void Enable(bool value);

    protected void Finish(float progress) => SwipeFinished?.Invoke(progress);
}
