namespace Vuro.ToolKit.Painting;

/// <summary>The values of the painting shaders, looked up once.</summary>
internal static class ShaderId
{
    public const string UseFade = "USE_FADE", UseDithering = "USE_DITHERING", UseDynamicPattern = "USE_DYNAMIC_PATTERN",
        FillingOrderInZone = "_FILLINGORDER_INZONE", FillingOrderOverZone = "_FILLINGORDER_OVERZONE";

    public static readonly ShaderProperty
        Color = "_Color", MainTex = "_MainTex", MainTexPlacement = "_MainTex_ST",
        BkgTex = "_BkgTex", FillTex = "_FillTex", LayersTex = "_LayersTex",
        Blur = "_Blur", Fade = "_Fade", Opacity = "_Opacity", UseFillTemplate = "_UseFillTemplate",
        FillingColor = "_FillingColor", ZoneColor = "_ZoneColor", ContourColor = "_ContourColor", DashColor = "_DashColor";
}
