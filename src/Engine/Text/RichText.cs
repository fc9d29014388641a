using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Vuro.Engine;

/// <summary>How a stretch of a text looks.</summary>
/// <param name="Color">None is the label's own.</param>
/// <param name="StrikeColor">The line through it; none is the colour of the text.</param>
/// <param name="Link">What a tap on it leads to.</param>
/// <param name="Scale">Its size in sizes of the label.</param>
internal sealed record TextStyle(Color? Color, bool IsStruck, Color? StrikeColor, bool IsBold, string? Link, float Scale);

/// <summary>
/// A text without its tags, and the look that they gave each character: "&lt;color=#RRGGBB&gt;", "&lt;s&gt;" with or without a
/// colour, "&lt;b&gt;", "&lt;size=80%&gt;" and "&lt;link=...&gt;". A colour holds until the next one. Other tags stay as they are.
/// </summary>
internal sealed partial class RichText
{
    private static readonly TextStyle Plain = new(null, false, null, false, null, 1);

    private readonly List<TextStyle> styles = [];

    public RichText(string text, float fontSize)
    {
        var plain = new StringBuilder(text.Length);
        var colors = new Stack<Color?>();
        var (style, at) = (Plain, 0);
        for (var tag = Tag().Match(text); tag.Success; tag = tag.NextMatch())
        {
            Append(tag.Index);
            at = tag.Index + tag.Length;
            var value = tag.Groups["value"].Value.Trim('"');
            var isEnd = tag.Groups["end"].Length > 0;
            switch (tag.Groups["name"].Value)
            {
                case "color" when isEnd: style = style with { Color = colors.TryPop(out var before) ? before : null }; break;
                case "color":
                    colors.Push(style.Color);
                    style = style with { Color = ReadColor(value) ?? style.Color };
                    break;
                case "s": style = style with { IsStruck = !isEnd, StrikeColor = ReadColor(tag.Groups["color"].Value) }; break;
                case "b": style = style with { IsBold = !isEnd }; break;
                case "link": style = style with { Link = isEnd ? null : value }; break;
                case "size": style = style with { Scale = isEnd ? 1 : ReadSize(value, fontSize) }; break;
            }
        }
        Append(text.Length);
        Text = plain.ToString();

        void Append(int end)
        {
            plain.Append(text, at, end - at);
            for (; at < end; at++) styles.Add(style);
        }
    }

    public string Text { get; }

    public TextStyle StyleAt(int character) => styles[character];

    [GeneratedRegex("""<(?<end>/?)(?<name>color|size|link|s|b)(=(?<value>"[^"]*"|[^\s>]*))?(\s+color=(?<color>#[0-9A-Fa-f]+))?\s*>""")]
    private static partial Regex Tag();

    private static Color? ReadColor(string text) => Color32.TryParse(text, out var color) ? color : null;

    private static float ReadSize(string text, float fontSize)
    {
        if (!float.TryParse(text.TrimEnd('%'), CultureInfo.InvariantCulture, out var size) || !(size > 0)) return 1;
        return text.EndsWith('%') ? size / 100 : size / fontSize;
    }
}
