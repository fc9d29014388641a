namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Makes the widget wobble like jelly, by the size that its layout gives it.</summary>
public sealed class WidgetWobbleReaction : WidgetReaction
{
    public int Cycles = 5;
    public float Amplitude = 0.125f;

    /// <summary>A factor on the size at rest.</summary>
    public Vector2 ExtraScale = Vector2.One;

    /// <summary>How soon it can begin anew, as a share of the duration.</summary>
    public float RefractoryTime = 0.5f;

    public bool Locked;

    /// <summary>A pressed pointer that slides onto the widget does nothing.</summary>
    public bool ReactToClickOnly;

    private Vector2 initialScale = Vector2.One;

    /// <summary>True in the frame in which it began.</summary>
    public bool ReactionStarted { get; private set; }

    public bool IsReady => !IsReacting || ReactionStarted;

    public void TriggerReaction()
    {
        if (Locked || Time.Now - StartTime <= RefractoryTime * Duration) return;
        (ReactionStarted, IsReacting, StartTime) = (true, true, Time.Now);
    }

    protected override void Start()
    {
        base.Start();
        initialScale = Widget?.NormalizationScale ?? Vector2.One;
    }

    protected override void Update()
    {
        if (!Widget.IsAlive()) return;
        ReactionStarted = false;
        if (IsUnderPointer && (IsDown || IsHeld && (ReactToClickOnly ? IsClicked : HasSlidHere))) TriggerReaction();
        var scale = initialScale * ExtraScale;
        if (Advance() is { } share)
        {
            var stretch = Amplitude * StrengthAt(share) * MathF.Sin(MathF.PI * (share * (Cycles + 0.5f) + 0.5f));
            scale *= new Vector2(1 + stretch, 1 - stretch);
        }
        Widget.NormalizationScale = scale;
    }

    private bool HasSlidHere => SpriteGUIController.Instance?.PrevWidgetUnderMouse != Widget;
}
