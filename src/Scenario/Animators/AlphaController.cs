namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>Fades its renderer alone, whoever else shares the material. Animations and other components write the number.</summary>
public sealed class AlphaController : Behaviour
{
    public float alpha = 1;

    private readonly PropertyBlock propertyBlock = new();
    private float lastAlpha = -1;
    private Renderer? renderer;

    protected override void LateUpdate()
    {
        if (!renderer.IsAlive()) renderer = GetComponent<Renderer>();
        if (renderer == null || Numbers.Approximately(alpha, lastAlpha)) return;
        if (renderer.SharedMaterial is not { } material || !material.HasProperty(ShaderProperty.Color)) return;
        // The renderer may carry other values of its own.
        renderer.GetPropertyBlock(propertyBlock);
        propertyBlock.SetColor(ShaderProperty.Color, material.Color.WithAlpha(alpha));
        renderer.SetPropertyBlock(propertyBlock);
        lastAlpha = alpha;
    }
}
