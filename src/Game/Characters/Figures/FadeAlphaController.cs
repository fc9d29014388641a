namespace Game;

/// <summary>Lets a part disappear while an earlier step is painted, and come back.</summary>
public sealed class FadeAlphaController : Behaviour
{
    private const float ShortestTime = 0.00001f;

    /// <summary>Begins with the colour of the material that all share, not with a copy's.</summary>
    public bool UseSharedMaterial = true;

    public float TargetAlpha = 1;

    private float alpha = 1, lastAlpha = -1, fadeSpeed = 3;
    private Color color;
    private PaintableObject? paintableObject;

    /// <summary>In seconds.</summary>
    public float FadeTime { set => fadeSpeed = 1 / MathF.Max(value, ShortestTime); }

    protected override void Wake()
    {
        paintableObject = GetComponent<PaintableObject>();
        var renderer = paintableObject?.GetRenderer();
        color = (UseSharedMaterial ? renderer?.SharedMaterial : renderer?.Material)?.Color ?? Color.White;
    }

    protected override void LateUpdate()
    {
        var (way, step) = (TargetAlpha - alpha, Time.Delta * fadeSpeed);
        alpha = MathF.Abs(way) > step ? alpha + MathF.CopySign(step, way) : TargetAlpha;
        if (Numbers.Approximately(alpha, lastAlpha) || paintableObject?.GetRenderer() is not { } renderer) return;
        lastAlpha = alpha;
        color.A = alpha;
        var block = paintableObject.GetPropertyBlock();
        block.SetColor(ShaderProperty.Color, color);
        renderer.SetPropertyBlock(block);
    }
}
