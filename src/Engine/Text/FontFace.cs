using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Vuro.Engine;

/// <summary>A piece of a font's shape at its place in a text, measured in heights of the font.</summary>
/// <param name="Cluster">The first character of the text that it stands for.</param>
internal readonly record struct ShapedGlyph(FontFace Face, ushort Id, int Cluster, float Advance, float OffsetX, float OffsetY);

/// <summary>One font of the desktop: which characters it has, how they join, and their outlines.</summary>
internal sealed class FontFace
{
    /// <summary>Steps to the height of the font in which shaping counts.</summary>
    private const int Steps = 4096;

    private readonly SKTypeface typeface;
    private readonly SKFont outlines;
    private readonly Font shaper;

    public FontFace(SKTypeface typeface)
    {
        this.typeface = typeface;
        // Some families, those for Chinese above all, have no cut as bold as the others.
        var isThin = typeface.FontWeight < (int)SKFontStyleWeight.Medium;
        outlines = new SKFont(typeface, GlyphAtlas.Em) { Hinting = SKFontHinting.None, LinearMetrics = true, Embolden = isThin };
        (Ascent, Descent) = (-outlines.Metrics.Ascent / GlyphAtlas.Em, outlines.Metrics.Descent / GlyphAtlas.Em);
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
        shaper = new Font(face);
        shaper.SetScale(Steps, Steps);
    }

    public string Family => typeface.FamilyName;

    /// <summary>How far the letters reach above and below their line.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public bool Has(int character) => outlines.ContainsGlyph(character);

    /// <summary>In <see cref="GlyphAtlas.Em"/> units around the glyph's origin, y down; none for a space.</summary>
    public SKPath? OutlineOf(ushort glyph) => outlines.GetGlyphPath(glyph);

    /// <summary>Joins the characters of one script and direction; the glyphs come from left to right.</summary>
    public void Shape(string text, int start, int length, Script script, bool isRightToLeft, List<ShapedGlyph> result)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        if (script != Script.Common && script != Script.Inherited) buffer.Script = script;
        buffer.Direction = isRightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer);
        var (infos, positions) = (buffer.GlyphInfos, buffer.GlyphPositions);
        for (var i = 0; i < infos.Length; i++)
            result.Add(new ShapedGlyph(this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                (float)positions[i].XAdvance / Steps, (float)positions[i].XOffset / Steps, (float)positions[i].YOffset / Steps));
    }
}
