namespace Game;

/// <summary>What was drawn of a part: its lines, and the white below them. It makes way while a child paints, and comes back around the finished colours.</summary>
public sealed class InkLines : Behaviour
{
    public PaintableObject Paper = null!;

    /// <summary>The white, not the lines.</summary>
    public bool IsBack;

    private static readonly PropertyBlock Block = new();
    private float shown = 1;

    protected override void LateUpdate() => Show();

    protected override void OnEnable() => Show();

    private void Show()
    {
        var wanted = Paper.Object.IsActive && Paper.GetRenderer() is { Enabled: true } ? PaperAlpha() * (1 - Numbers.Clamp01(MathF.Abs(Paper.FadeFactor))) : 0;
        // Paper that nobody has painted is just as white.
        if (IsBack && wanted == 1 && !Paper.IsPainted) wanted = 0;
        if (wanted == shown || GetComponent<Renderer>() is not { } renderer) return;
        shown = wanted;
        renderer.Enabled = wanted > 0;
        renderer.GetPropertyBlock(Block);
        Block.SetColor(ShaderProperty.Color, Color.White.WithAlpha(wanted));
        renderer.SetPropertyBlock(Block);
    }

    private float PaperAlpha()
    {
        var color = Paper.GetPropertyBlock().GetColor(ShaderProperty.Color);
        // Most papers were never given a colour.
        return color == Color.Clear ? 1 : color.A;
    }
}
