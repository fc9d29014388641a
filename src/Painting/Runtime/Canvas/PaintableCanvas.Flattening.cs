namespace Vuro.ToolKit.Painting;

// The layers as one picture, to be measured and saved.
public sealed partial class PaintableCanvas
{
    private static Material? flattenMaterialFullColor, flattenMaterialDithered, fillingInitializerMaterial;

    /// <summary>A new picture of the canvas's size; none once the canvas is disposed.</summary>
    public RenderTexture? FlattenLayers(bool withFilling) => FlattenLayers(withFilling, Rect.Unit);

    public RenderTexture? FlattenLayers(bool withFilling, Rect rect)
    {
        if (MainLayer == null) return null;
        var result = MakeRenderTexture(Width, Height, null);
        FlattenLayers(result, withFilling, rect);
        return result;
    }

    public void FlattenLayers(RenderTexture result, bool withFilling) => FlattenLayers(result, withFilling, Rect.Unit);

    /// <param name="rect">The part of the result that the canvas covers, in 0..1; it may reach beyond.</param>
    public void FlattenLayers(RenderTexture result, bool withFilling, Rect rect)
    {
        if (MainLayer == null) return;
        var isTemplateShown = Fillings.DisplayTemplateShape;
        if (withFilling)
        {
            // What was filled counts, not what is shown for the moment.
            Fillings.DisplayTemplateShape = false;
            if (Fillings.UpdateRequired) Fillings.Update();
            Fillings.DisplayTemplateShape = isTemplateShown;
        }
        FlattenLayers(result, rect, Analyzer.BytesPerPixel, MainLayer, Template, TemplateTexture, Opacity, ExtraLayer, withFilling, FillingTexture);
        if (withFilling && Fillings.UpdateRequired) Fillings.Update();
    }

    /// <summary>Puts one picture together from layers that may have left their canvas.</summary>
    public static void FlattenLayers(RenderTexture result, Rect rect, int bytesPerPixel, Texture mainLayer, PaintableTemplate? template,
        Texture? templateTexture, float opacity, Texture? extraLayer, bool withFilling, Texture? fillingTexture)
    {
        var material = FlattenMaterial(isDithered: bytesPerPixel < 4);
        material.SetFloat(ShaderId.Blur, BlurOf(template, mainLayer.Width, mainLayer.Height));
        material.SetFloat(ShaderId.Opacity, extraLayer.IsAlive() ? opacity : 1);
        material.SetTexture(ShaderId.LayersTex, templateTexture);
        material.SetTexture(ShaderId.BkgTex, extraLayer);
        material.SetTexture(ShaderId.FillTex, withFilling ? fillingTexture : null);
        material.SetColor(ShaderId.FillingColor, withFilling ? Color.White : Color.Clear);
        result.Blit(rect, Color.Clear, mainLayer, material, 0);
    }

    /// <summary>The width of a soft edge in values of the template's distance texture: one canvas pixel, which is one of the screen.</summary>
    internal static float BlurOf(PaintableTemplate? template, int width, int height) =>
        template.IsAlive() ? 1 / (template.SdfRange * Math.Max(width, height)) : 0;

    private static Material FlattenMaterial(bool isDithered)
    {
        if (!flattenMaterialFullColor.IsAlive())
        {
            // Guides never reach a finished picture.
            flattenMaterialFullColor = new Material(PaintableTemplate.PaintingMaterial);
            foreach (var guide in (ReadOnlySpan<ShaderProperty>)[ShaderId.ZoneColor, ShaderId.ContourColor, ShaderId.DashColor])
                flattenMaterialFullColor.SetColor(guide, Color.Clear);
            flattenMaterialDithered = new Material(flattenMaterialFullColor);
            flattenMaterialDithered.EnableKeyword(ShaderId.UseDithering);
        }
        return isDithered ? flattenMaterialDithered! : flattenMaterialFullColor;
    }

    /// <summary>Begins with the template's own areas.</summary>
    private void InitializeFilling(Color color)
    {
        if (!Template.IsAlive() || FillingTexture == null) return;
        if (!fillingInitializerMaterial.IsAlive()) fillingInitializerMaterial = new Material(PaintableTemplate.TemplateMaterial);
        fillingInitializerMaterial.SetColor(ShaderId.ContourColor, Color.Clear);
        fillingInitializerMaterial.SetColor(ShaderId.FillingColor, color);
        fillingInitializerMaterial.SetTexture(ShaderId.LayersTex, TemplateTexture);
        FillingTexture.Blit(Color.Clear, null, fillingInitializerMaterial, 0);
    }
}
