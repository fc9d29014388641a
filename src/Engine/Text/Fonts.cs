using SkiaSharp;

namespace Vuro.Engine;

/// <summary>
/// Chooses among the fonts of the desktop: one for everything, and for the characters that it lacks whichever has them.
/// </summary>
public static class Fonts
{
    private static readonly string[] Rounded =
        ["Nunito", "Quicksand", "Fredoka", "Baloo 2", "Varela Round", "M PLUS Rounded 1c", "Comfortaa", "Arial Rounded MT Bold", "Segoe UI", "Noto Sans", "DejaVu Sans"];

    // Made for other things than reading a line of text.
    private static readonly string[] Unfit = ["Mono", "Serif", "Math", "Emoji", "Symbol", "Dingbats", "Narrow"];

    private static readonly SKFontStyle Style = new(SKFontStyleWeight.SemiBold, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
    private static readonly Dictionary<int, FontFace> ByCharacter = [];
    private static readonly List<FontFace> Open = [];

    /// <summary>All that could be opened; none until a character is missing.</summary>
    private static List<SKFont>? others;

    static Fonts() => StaticState.OnReset(() => Preferred = Rounded);

    /// <summary>The families to look for, the best first.</summary>
    public static IReadOnlyList<string> Preferred
    {
        get;
        set
        {
            if (field.SequenceEqual(value)) return;
            field = value;
            ByCharacter.Clear();
            Open.Clear();
            others = null;
        }
    } = Rounded;

    /// <summary>The family that was found.</summary>
    public static string MainFamily => Main.Family;

    /// <summary>The font that most texts stand in. Its lines give the height of all.</summary>
    internal static FontFace Main
    {
        get
        {
            if (Open.Count == 0) Open.Add(new FontFace(FindMain()));
            return Open[0];
        }
    }

    /// <summary>The font that shows a character; the main one also shows, as a box, what none has.</summary>
    internal static FontFace For(int character)
    {
        if (Main.Has(character)) return Main;
        if (!ByCharacter.TryGetValue(character, out var face)) ByCharacter[character] = face = Search(character);
        return face;
    }

    private static SKTypeface FindMain()
    {
        var installed = SKFontManager.Default.FontFamilies.ToHashSet(StringComparer.OrdinalIgnoreCase);
        return Preferred.Where(installed.Contains).Select(f => SKFontManager.Default.MatchFamily(f, Style)).FirstOrDefault(f => f != null)
            ?? SKTypeface.Default;
    }

    private static FontFace Search(int character)
    {
        if (Open.Find(f => f.Has(character)) is { } open) return open;
        if (SKFontManager.Default.MatchCharacter(null, Style, null, character) is { } matched) return Add(matched);
        others ??= [.. OtherFamilies().Select(f => SKFontManager.Default.MatchFamily(f, Style)).OfType<SKTypeface>().Select(f => new SKFont(f))];
        return others.Find(f => f.ContainsGlyph(character)) is { } found ? Add(found.Typeface) : Main;
    }

    /// <summary>For desktops that do not choose themselves: the plainest families first.</summary>
    private static IEnumerable<string> OtherFamilies()
    {
        var installed = SKFontManager.Default.FontFamilies.ToList();
        return Preferred.Intersect(installed)
            .Union(installed.OrderBy(f => Unfit.Count(f.Contains)).ThenByDescending(f => f.StartsWith("Noto Sans")).ThenBy(f => f));
    }

    private static FontFace Add(SKTypeface typeface)
    {
        var face = new FontFace(typeface);
        Open.Add(face);
        return face;
    }
}
