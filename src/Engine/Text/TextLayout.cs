using HarfBuzzSharp;

namespace Vuro.Engine;

/// <summary>The characters of one line and how wide they are without the spaces at its end.</summary>
internal readonly record struct TextLine(int Start, int End, float Width);

/// <summary>Joins the characters of a text into glyphs, breaks it into lines and puts these in order; all in heights of the font.</summary>
internal sealed class TextLayout
{
    /// <summary>Must not begin a line.</summary>
    private const string Closing = "、。，．！？：；）」』】〉》ー…,.!?:;)]}%";

    private readonly RichText rich;
    private readonly float spacing;
    private readonly List<ShapedGlyph> glyphs = [];
    private readonly List<Stretch> stretches = [];
    private readonly float[] advances;

    private readonly record struct Stretch(int Start, int End, int Level, int FirstGlyph, int GlyphEnd);

    /// <param name="spacing">Added after each character.</param>
    public TextLayout(RichText rich, float spacing)
    {
        (this.rich, this.spacing) = (rich, spacing);
        ShapeAll();
        advances = new float[rich.Text.Length];
        foreach (var glyph in glyphs) advances[glyph.Cluster] += AdvanceOf(glyph);
    }

    /// <param name="width">Lines grow no wider than this, unless a single word does.</param>
    public List<TextLine> BreakLines(float width)
    {
        var text = rich.Text;
        var lines = new List<TextLine>();
        var (start, lastBreak, sum) = (0, 0, 0f);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\n')
            {
                AddLine(i);
                start = lastBreak = i + 1;
                sum = 0;
                continue;
            }
            if (i > start && CanBreakBefore(i)) lastBreak = i;
            sum += advances[i];
            if (sum <= width || lastBreak <= start || char.IsWhiteSpace(text[i])) continue;
            AddLine(lastBreak);
            start = i = lastBreak;
            sum = advances[i];
        }
        AddLine(text.Length);
        return lines;

        void AddLine(int end)
        {
            while (end > start && char.IsWhiteSpace(text[end - 1])) end--;
            var length = 0f;
            for (var i = start; i < end; i++) length += advances[i];
            lines.Add(new TextLine(start, end, MathF.Max(length - spacing, 0)));
        }
    }

    /// <summary>The glyphs of a line from left to right.</summary>
    public IEnumerable<(ShapedGlyph Glyph, float X)> Place(TextLine line)
    {
        var inLine = stretches.Where(s => s.Start < line.End && s.End > line.Start).ToList();
        ReadingOrder.Arrange(inLine, static s => s.Level);
        var x = 0f;
        foreach (var stretch in inLine)
            for (var i = stretch.FirstGlyph; i < stretch.GlyphEnd; i++)
            {
                var glyph = glyphs[i];
                if (glyph.Cluster < line.Start || glyph.Cluster >= line.End) continue;
                yield return (glyph, x);
                x += AdvanceOf(glyph);
            }
    }

    private float AdvanceOf(ShapedGlyph glyph) => (glyph.Advance + (glyph.Advance > 0 ? spacing : 0)) * rich.StyleAt(glyph.Cluster).Scale;

    private bool CanBreakBefore(int at)
    {
        var (before, after) = (rich.Text[at - 1], rich.Text[at]);
        if (char.IsWhiteSpace(after) || Closing.Contains(after)) return false;
        return char.IsWhiteSpace(before) || before == '-' || IsIdeograph(before) || IsIdeograph(after);
    }

    private static bool IsIdeograph(char c) => c is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFF60';

    /// <summary>Each stretch of one direction, script and font is shaped by itself.</summary>
    private void ShapeAll()
    {
        var text = rich.Text;
        var levels = ReadingOrder.LevelsOf(text);
        var (start, face, script) = (0, Fonts.Main, Script.Common);
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = char.IsHighSurrogate(text[i]) && i + 1 < text.Length ? 2 : 1;
            var character = length == 2 ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i];
            var ownScript = UnicodeFunctions.Default.GetScript(character);
            var isCommon = ownScript == Script.Common || ownScript == Script.Inherited;
            // Marks and spaces stay with what they belong to, where its font has them.
            var ownFace = isCommon && i > start && (face.Has(character) || ownScript == Script.Inherited) ? face : Fonts.For(character);
            var isBreak = text[i] == '\n';
            if (i > start && (isBreak || ownFace != face || levels[i] != levels[i - 1] || !isCommon && script != Script.Common && ownScript != script)) End(i);
            if (isBreak)
            {
                start = i + 1;
                continue;
            }
            face = ownFace;
            if (!isCommon) script = ownScript;
        }
        if (start < text.Length) End(text.Length);

        void End(int end)
        {
            var first = glyphs.Count;
            face.Shape(text, start, end - start, script, levels[start] % 2 == 1, glyphs);
            stretches.Add(new Stretch(start, end, levels[start], first, glyphs.Count));
            (start, script) = (end, Script.Common);
        }
    }
}
