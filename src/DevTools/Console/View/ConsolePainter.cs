/*
 * Paints the console into a bitmap that it owns: a prompt bar above, a status bar below, and the
 * page between them, with the log beside it at the menu. Places are counted in columns of one
 * letter's width and lines of one height, so the length of a string gives its width. Paint also
 * records where each row landed, and RowAt answers from that record, so it speaks of the picture
 * last painted. FirstLine and FollowsSelection last from one painting to the next and decide which
 * part of a long page shows.
 */
using SkiaSharp;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Draws the console as a terminal would: one size of letters, even columns, few colours.</summary>
public sealed class ConsolePainter : IDisposable
{
    private const float LineSpacing = 1.35f;
    private static readonly string[] Families = ["DejaVu Sans Mono", "Cascadia Mono", "Consolas", "Menlo", "Noto Sans Mono", "Liberation Mono", "monospace"];

    /// <summary>
    /// The fourth number is the alpha: the paper and the bars are slightly see-through, the other
    /// two opaque.
    /// </summary>
    private static readonly SKColor
        Paper = new(0x1B, 0x1D, 0x21, 0xF6), Bar = new(0x26, 0x29, 0x2F, 0xF8), Chosen = new(0x2E, 0x43, 0x5E), Rule = new(0x3A, 0x3F, 0x47);

    private readonly SKPaint paint = new();
    private readonly SKFont font;
    private readonly SKBitmap picture;
    private readonly SKCanvas canvas;
    /// <summary>
    /// The width of a column, the height of a line and the space at the edges, in pixels. The last
    /// two are whole numbers: a font size of 13 gives a line of 18 (17.55 rounded) and a margin of
    /// 13.
    /// </summary>
    private readonly float letter, line, margin;
    /// <summary>
    /// Filled by Write and emptied by each Paint. When no place contains the point, Find returns a
    /// default tuple, whose Row is null.
    /// </summary>
    private readonly List<(SKRect Place, Row Row)> places = [];

    /// <param name="fontSize">In pixels.</param>
    public ConsolePainter(int width, int height, float fontSize)
    {
        picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        canvas = new SKCanvas(picture);
        font = new SKFont(FindFamily(), fontSize) { Subpixel = false, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight };
        letter = font.MeasureText("m");
        line = MathF.Round(fontSize * LineSpacing);
        margin = MathF.Round(fontSize);
    }

    public int Width => picture.Width;
    public int Height => picture.Height;

    /// <summary>The first line of the page that shows; follows the selected row unless the wheel moved it.</summary>
    public int FirstLine { get; set; }

    /// <summary>
    /// While false, PaintPage leaves FirstLine where the wheel or a click found it, apart from
    /// keeping it within the page.
    /// </summary>
    public bool FollowsSelection { get; set; } = true;

    public SKBitmap Picture => picture;

    /// <summary>The row at a point, in pixels from the upper left.</summary>
    public Row? RowAt(float x, float y) => places.Find(p => p.Place.Contains(x, y)).Row;

    public void Paint(DeveloperConsole console)
    {
        canvas.Clear(Paper);
        places.Clear();
        var barHeight = line + margin;
        Fill(new SKRect(0, 0, Width, barHeight), Bar);
        Fill(new SKRect(0, Height - barHeight, Width, Height), Bar);
        PaintPrompt(console, (barHeight - line) / 2);
        PaintStatus(console, Height - barHeight + (barHeight - line) / 2);

        var body = new SKRect(margin, barHeight + margin / 2, Width - margin, Height - barHeight - margin / 2);
        var page = body;
        // The menu keeps 42 percent of the width; the rule stands one margin to its right and the
        // log begins two margins to its right.
        if (console.IsAtMenu)
        {
            page.Right = MathF.Round(body.Left + body.Width * 0.42f);
            Fill(new SKRect(page.Right + margin, barHeight, page.Right + margin + 1, Height - barHeight), Rule);
            PaintLog(console.Log, new SKRect(page.Right + 2 * margin, body.Top, body.Right, body.Bottom));
        }
        PaintPage(console, page);
        canvas.Flush();
    }

    public void Dispose()
    {
        // The canvas draws into the bitmap, so it goes first.
        canvas.Dispose();
        picture.Dispose();
        font.Dispose();
        paint.Dispose();
    }

    private static SKTypeface FindFamily()
    {
        var installed = SKFontManager.Default.FontFamilies.ToHashSet(StringComparer.OrdinalIgnoreCase);
        // Takes the first family in the list that is installed, or the last, "monospace", if none
        // is.
        return SKTypeface.FromFamilyName(Families.FirstOrDefault(installed.Contains, Families[^1]));
    }

    private void PaintPrompt(DeveloperConsole console, float top)
    {
        var title = string.Join(" / ", console.Path);
        Write(title, Width - margin - title.Length * letter, top, Tone.Dim);
        var lead = console.Edited is { } edited ? edited.Label + " = " : "› ";
        Write(lead, margin, top, Tone.Heading);
        var left = margin + lead.Length * letter;
        // The columns left between the lead and the title, less 3 to keep them apart, but at least
        // 8 in a narrow window.
        var room = Math.Max((int)((Width - margin - title.Length * letter - left) / letter) - 3, 8);
        var prompt = console.Prompt;
        if (prompt.Text == "" && console.Edited == null) Write("type to search", left + letter, top, Tone.Faint);
        // Of a long text the part around the caret shows.
        var first = Math.Max(0, prompt.Caret - room);
        // With room for 40 and the caret at 50, this shows characters 10 to 49 and the caret right
        // behind them.
        Write(prompt.Text.Substring(first, Math.Min(room, prompt.Text.Length - first)), left, top, Tone.Plain);
        Fill(SKRect.Create(left + (prompt.Caret - first) * letter, top + 1, 2, line - 2), ColorOf(Tone.Plain));
    }

    private void PaintStatus(DeveloperConsole console, float top)
    {
        var hints = console.Edited != null ? "Enter store   Esc cancel"
            : console.IsAtMenu ? "Enter run   ↓ choose   ↑ earlier   Tab complete   Esc close"
            : (console.Page?.Share != null ? "Ctrl+S share   " : "") + "Enter choose   ↑↓ move   Esc back";
        Write(hints, Width - margin - hints.Length * letter, top, Tone.Dim);
        // The menu shows the log itself. Elsewhere its latest entry appears only if the log's
        // edition differs from LogEditionBefore.
        if (console.IsAtMenu || console.Log.Edition == console.LogEditionBefore || console.Log.Entries is not [.., var latest]) return;
        var room = Math.Max((int)((Width - 2 * margin) / letter) - hints.Length - 3, 1);
        var text = latest.Text.Split('\n')[0];
        // The sign for the cut takes one column of the room: with room for 57, a longer text keeps
        // 56 characters.
        Write(text.Length > room ? text[..(room - 1)] + "…" : text, margin, top, PageText.ToneOf(latest.Level));
    }

    private void PaintPage(DeveloperConsole console, SKRect area)
    {
        var (text, selected) = PageText.Of(console, (int)(area.Width / letter));
        var shown = Math.Max((int)(area.Height / line), 1);
        var (from, to) = (selected.Start.Value, selected.End.Value);
        if (FollowsSelection)
        {
            // The heading above the first row is part of it.
            if (from <= 1) FirstLine = 0;
            else if (from < FirstLine) FirstLine = from;
            else if (to > FirstLine + shown) FirstLine = Math.Min(from, to - shown);
        }
        FirstLine = Math.Clamp(FirstLine, 0, Math.Max(text.LineCount - shown, 0));
        // Only the part of the selected row that is in view gets its background, and none if it is
        // scrolled away. It is filled before the text, which would otherwise be covered.
        var (first, end) = (Math.Max(from - FirstLine, 0), Math.Min(to - FirstLine, shown));
        if (end > first) Fill(new SKRect(area.Left, area.Top + first * line, area.Right, area.Top + end * line), Chosen);
        Write(text, area, FirstLine, shown);
        if (text.LineCount <= shown) return;
        var (step, size) = (area.Height / text.LineCount, area.Height * shown / text.LineCount);
        Fill(SKRect.Create(area.Right + margin / 2, area.Top + FirstLine * step, 3, size), Rule);
    }

    private void PaintLog(ConsoleLog log, SKRect area)
    {
        var text = PageText.OfLog(log, (int)(area.Width / letter));
        var shown = (int)(area.Height / line);
        Write(text, area, Math.Max(text.LineCount - shown, 0), shown);
    }

    private void Write(TextBlock text, SKRect area, int firstLine, int count)
    {
        foreach (var piece in text.Pieces)
        {
            if (piece.Line < firstLine || piece.Line >= firstLine + count) continue;
            var top = area.Top + (piece.Line - firstLine) * line;
            Write(piece.Text, area.Left + piece.Column * letter, top, piece.Tone);
            // The place spans the whole width of the area, so a click beside the words finds the
            // row too. Pieces without a row can't be clicked.
            if (piece.Row != null) places.Add((new SKRect(area.Left, top, area.Right, top + line), piece.Row));
        }
    }

    private void Write(string text, float left, float top, Tone tone)
    {
        paint.Color = ColorOf(tone);
        // Skia's ascent is negative. With a line of 18, an ascent of -12 and a descent of 4, the
        // baseline lies 13 below the top, leaving one pixel above and below.
        var baseline = MathF.Round(top + (line - font.Metrics.Ascent - font.Metrics.Descent) / 2);
        if (font.ContainsGlyphs(text))
        {
            canvas.DrawText(text, left, baseline, SKTextAlign.Left, font, paint);
            return;
        }
        // Values come in all languages, and each letter keeps its column.
        for (var at = 0; at < text.Length; at += char.IsSurrogatePair(text, at) ? 2 : 1)
        {
            var rune = char.IsSurrogatePair(text, at) ? char.ConvertToUtf32(text, at) : text[at];
            // If no installed font has the letter either, the console's own font draws its sign
            // for a missing one.
            using var other = font.ContainsGlyph(rune) ? null : SKFontManager.Default.MatchCharacter(rune);
            using var otherFont = other == null ? null : new SKFont(other, font.Size);
            // The column is counted in UTF-16 units, as string lengths are elsewhere, so a
            // surrogate pair takes two.
            canvas.DrawText(text.Substring(at, char.IsSurrogatePair(text, at) ? 2 : 1), left + at * letter, baseline, SKTextAlign.Left, otherFont ?? font, paint);
        }
    }

    private void Fill(SKRect place, SKColor color)
    {
        paint.Color = color;
        canvas.DrawRect(place, paint);
    }

    private static SKColor ColorOf(Tone tone) => tone switch
    {
        Tone.Dim => new(0x8B, 0x91, 0x9B),
        Tone.Faint => new(0x5E, 0x64, 0x6E),
        Tone.Heading => new(0x6F, 0xB3, 0xF2),
        Tone.Value => new(0xE3, 0xC7, 0x8A),
        Tone.Good => new(0x8F, 0xCB, 0x7B),
        Tone.Warning => new(0xE8, 0xB3, 0x4B),
        Tone.Error => new(0xEE, 0x7A, 0x72),
        _ => new(0xE4, 0xE6, 0xEA),
    };
}
