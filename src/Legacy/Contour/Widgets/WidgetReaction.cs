using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>What a widget on the same object does when it is pressed, by the child or by a script.</summary>
public abstract class WidgetReaction : Behaviour
{
    public float Duration = 0.5f;

    /// <summary>1 weakens evenly; more stays strong for longer.</summary>
    public float PowerDecay = 1;

    protected SpriteGUIWidget? Widget { get; private set; }

    public bool IsReacting { get; protected set; }

    /// <summary>True in the frame in which it came to rest.</summary>
    public bool ReactionEnded { get; private set; }

    protected double StartTime { get; set; }

    protected static bool IsHeld => MouseEmulator.Instance?.GetButton(0) == true;

    protected static bool IsDown => MouseEmulator.Instance?.GetButtonDown(0) == true;

    protected bool IsUnderPointer => SpriteGUIController.Instance is { } controls && controls.WidgetUnderMouse == Widget;

    protected bool IsClicked => SpriteGUIController.Instance?.ClickedWidget == Widget;

    protected override void Start() => Widget = GetComponent<SpriteGUIWidget>();

    /// <summary>How far the reaction is, in 0..1; none while at rest.</summary>
    protected float? Advance()
    {
        ReactionEnded = false;
        if (!IsReacting) return null;
        var share = Duration > 0 ? (float)((Time.Now - StartTime) / Duration) : 1;
        if (share < 1) return share;
        ReactionEnded = true;
        IsReacting = false;
        return null;
    }

    protected float StrengthAt(float share) => 1 - MathF.Pow(share, PowerDecay);
}
