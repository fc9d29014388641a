using Vuro.ToolKit.Core.Engine.Extensions;

namespace Vuro.ToolKit.Painting.Tests;

/// <summary>What the three materials of templates show, looked up pixel by pixel on a picture of 64 by 64.</summary>
public class PaintingShaderTests : DrawingTest
{
    private static readonly Color32 Red = new(255, 0, 0), Green = new(0, 255, 0), Blue = new(0, 0, 255), White = new(255, 255, 255), Nothing = default;

    private readonly PaintableTemplate template = Drawings.Template([Drawings.Disc], Drawings.Disc);
    private readonly RenderTexture target = new(64, 64);

    /// <summary>Colours in the middle, on the line, and outside.</summary>
    private (Color32 Middle, Color32 Line, Color32 Outside) Show(Material material, Texture? picture = null)
    {
        target.Blit(Color.Clear, picture, material, 0);
        var pixels = Read(target).GetPixels32();
        return (pixels[32 + 32 * 64], pixels[3 + 32 * 64], pixels[0]);
    }

    private Material With(Material material, params (string Name, Color Value)[] values)
    {
        material = new Material(material);
        material.SetTexture("_LayersTex", template.FinalTexture);
        foreach (var (name, value) in values) material.SetColor(name, value);
        return material;
    }

    private static Texture2D Plain(Color color)
    {
        var texture = new Texture2D(1, 1);
        texture.SetPixels32([color.Premultiplied]);
        texture.Apply();
        return texture;
    }

    [Fact]
    public void An_unpainted_part_shows_lines_on_paper()
    {
        var material = With(PaintableTemplate.TemplateMaterial, ("_FillingColor", White), ("_ContourColor", Red));
        Assert.Equal((White, Red, Nothing), Show(material));
        material.EnableKeyword("USE_FADE");
        material.SetFloat("_Fade", -0.5f);
        Assert.InRange(Show(material).Middle.A, 127, 128);
        material.SetFloat("_Fade", 0.5f); // opaque here, so the picture on top hides the change
        Assert.Equal(White, Show(material).Middle);
    }

    [Fact]
    public void A_painted_part_shows_its_picture()
    {
        var material = new Material(PaintableTemplate.UserSketchMaterial) { Color = new Color(1, 1, 1, 0.2f) };
        Assert.Equal(new Color32(0, 51, 0, 51), Show(material, Plain(Green)).Outside);
    }

    [Fact]
    public void Paint_lies_on_lines_on_fillings_and_ends_at_the_zone()
    {
        var material = With(PaintableTemplate.PaintingMaterial, ("_ContourColor", Blue));
        material.SetTexture("_FillTex", Plain(Green));
        Assert.Equal((Red, Red, Green), Show(material, Plain(Red)));
        Assert.Equal((Green, Blue, Green), Show(material, Texture2D.Black));

        // Half of the new paint over what was there before.
        material.SetTexture("_BkgTex", Plain(Blue));
        material.SetFloat("_Opacity", 0.4f);
        Assert.Equal(new Color32(102, 0, 153), Show(material, Plain(Red)).Middle);
    }

    [Fact]
    public void The_zone_lies_above_or_below_the_fillings()
    {
        var material = With(PaintableTemplate.PaintingMaterial, ("_ZoneColor", Red));
        material.SetTexture("_FillTex", Plain(Green));
        Assert.Equal((Red, Red, Green), Show(material, Texture2D.Black));
        material.EnableKeyword("_FILLINGORDER_INZONE");
        Assert.Equal((Green, Green, Nothing), Show(material, Texture2D.Black));
        material.DisableKeyword("_FILLINGORDER_INZONE");
        material.EnableKeyword("_FILLINGORDER_OVERZONE");
        Assert.Equal((Green, Green, Green), Show(material, Texture2D.Black));

        material.SetFloat("_UseFillTemplate", 1);
        material.SetColor("_FillingColor", Blue);
        Assert.Equal((Blue, Red, Nothing), Show(material, Texture2D.Black));
    }

    [Fact]
    public void Dithering_leaves_sixteen_levels_and_the_brightness()
    {
        var material = new Material(PaintableTemplate.PaintingMaterial);
        material.EnableKeyword("USE_DITHERING");
        target.Blit(Color.Clear, Plain(new Color(0.33f, 0.5f, 1)), material, 0);
        var pixels = Read(target).GetPixels32();
        Assert.All(pixels, pixel => Assert.Equal((0, 0, 0), (pixel.R % 17, pixel.G % 17, pixel.B % 17)));
        Assert.InRange(pixels.Average(pixel => pixel.R), 82, 86);
        Assert.Equal(2, pixels.Select(pixel => pixel.R).Distinct().Count());
    }
}
