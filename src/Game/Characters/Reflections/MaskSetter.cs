namespace Game;

/// <summary>Lets clips bring a mask in line after it has moved, by their event "SetMask".</summary>
public sealed class MaskSetter : Component
{
    public MaskSystemForParrot mask = null!;

    public void SetMask() => mask.SetMask();
}
