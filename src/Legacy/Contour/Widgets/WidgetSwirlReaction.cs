namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Spins the widget, or runs through its pictures, slower and slower.</summary>
public sealed class WidgetSwirlReaction : WidgetReaction
{
    /// <summary>Degrees a second, or rounds through the pictures.</summary>
    public float Speed = 2000;

    /// <summary>The pictures change, and the widget stands still.</summary>
    public bool rotateTextures;

    public Texture[] textures = [];

    /// <summary>How far through the pictures, in 0..1.</summary>
    private float phase;

    public void TriggerReaction() => (IsReacting, StartTime) = (true, Time.Now);

    protected override void Update()
    {
        if (!Widget.IsAlive()) return;
        if (IsUnderPointer && (IsDown || IsHeld && IsClicked)) TriggerReaction();
        if (Advance() is not { } share) return;
        var step = Speed * StrengthAt(share) * Time.Delta;
        if (!rotateTextures) Transform.LocalEulerAngles += new Vector3(0, 0, step);
        else if (textures.Length > 0)
        {
            phase += step;
            phase -= MathF.Floor(phase);
            GetComponent<Renderer>()?.Material?.MainTexture = textures[Math.Min((int)(phase * textures.Length), textures.Length - 1)];
        }
    }
}
