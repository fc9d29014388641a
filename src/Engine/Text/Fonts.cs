using System.Text;
using SkiaSharp;

namespace Vuro.Engine;

/// <summary>
/// Chooses among the fonts of the desktop: one for everything, and for the characters that it lacks whichever has them.
/// </summary>
public static class Fonts
{
    private static readonly string[] Rounded =
        ["Nunito", "Quicksand", "Fredoka", "Baloo 2", "Varela Round", "M PLUS Rounded 1c", "Comfortaa", "Arial Rounded MT Bold", "Segoe UI", "Noto Sans", "DejaVu Sans"];

    /// <summary>Scripts that the desktop, when asked for a letter, may take from a plainer font than it has.</summary>
    private static readonly (int First, int Last, string Family)[] Scripts =
        [(0x400, 0x4FF, "Noto Sans"), (0x600, 0x6FF, "Noto Sans Arabic"), (0x900, 0x97F, "Noto Sans Devanagari")];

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

    /// <summary>From line to line, for letters of size 1.</summary>
    public static float LineHeight => Main.Ascent + Main.Descent;

    /// <summary>Lets the desktop list its fonts, on any thread, so that the first text does not wait for that.</summary>
    public static void Prepare() => FindMain();

    /// <summary>Whether the desktop has all letters of a text.</summary>
    public static bool CanShow(string text) => text.EnumerateRunes().All(static r => Rune.IsWhiteSpace(r) || For(r.Value).Has(r.Value));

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
        var family = Array.Find(Scripts, s => character >= s.First && character <= s.Last).Family;
        if (family != null && FindFamily(family) is { } own && own.Has(character)) return own;
        if (Open.Find(f => f.Has(character)) is { } open) return open;
        if (SKFontManager.Default.MatchCharacter(null, Style, null, character) is { } matched) return Add(matched);
        others ??= [.. OtherFamilies().Select(f => SKFontManager.Default.MatchFamily(f, Style)).OfType<SKTypeface>().Select(f => new SKFont(f))];
        return others.Find(f => f.ContainsGlyph(character)) is { } found ? Add(found.Typeface) : Main;
    }

    private static FontFace? FindFamily(string family) =>
        Open.Find(f => f.Family == family) ?? (SKFontManager.Default.MatchFamily(family, Style) is { } found && found.FamilyName == family ? Add(found) : null);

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
