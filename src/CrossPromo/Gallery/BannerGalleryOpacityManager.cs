/*
 * Fades renderers through property blocks of their own, only reading the shared materials.
 */
namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>Makes a thing with several renderers transparent as a whole, and leaves their materials alone.</summary>
internal sealed class BannerGalleryOpacityManager(IReadOnlyList<Renderer> renderers)
{
    private static readonly ShaderProperty AlphaID = "_Alpha";

    private readonly PropertyBlock values = new();

    public void SetOpacity(float opacity)
    {
        foreach (var renderer in renderers)
        {
            if (!renderer.IsAlive || renderer.SharedMaterial is not { } material) continue;
            // Loads this renderer's own values into the shared block; otherwise those of the
            // previous one would be written to it.
            renderer.GetPropertyBlock(values);
            // Opacity replaces the old alpha instead of multiplying it: at 0.3, colour (1, 0.5, 0,
            // 0.8) becomes (1, 0.5, 0, 0.3).
            if (material.HasProperty(AlphaID)) values.SetFloat(AlphaID, opacity);
            else if (material.HasProperty(ShaderProperty.Color))
                values.SetVector(ShaderProperty.Color, (renderer.HasPropertyBlock ? values : (IShaderProperties)material).GetVector(ShaderProperty.Color) with { W = opacity });
            else continue;
            renderer.SetPropertyBlock(values);
        }
    }
}
