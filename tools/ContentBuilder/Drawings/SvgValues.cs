/*
 * Judges whether the text of a property can be read, and words the mistake if it cannot.
 * FindMistake lets through what Common matches, sends "d" to a scan of its own, and looks other
 * names up in a table that tells which library converter to try. The answers of the converters are
 * remembered across calls; nothing else here changes while the program runs.
 */
using System.Collections.Concurrent;
using System.ComponentModel;
using System.Globalization;
using System.Text.RegularExpressions;
using Svg;
using Svg.Transforms;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>Knows how the properties are written that decide about the look of a shape.</summary>
public static partial class SvgValues
{
    private const string PathLetters = "MLHVCSQTAZ";

    private static readonly (Type, string)
        Colour = (typeof(SvgPaintServer), "is no colour: write #rrggbb, or none"),
        Number = (typeof(SvgUnit), "is no number: write one such as 2.5");

    /// <summary>
    /// A name that is missing here passes unchecked, whatever its value.
    /// </summary>
    private static readonly Dictionary<string, (Type Kind, string Mistake)> Properties = new()
    {
        ["fill"] = Colour, ["stroke"] = Colour, ["color"] = Colour, ["stop-color"] = Colour,
        ["opacity"] = Number, ["fill-opacity"] = Number, ["stroke-opacity"] = Number, ["stroke-width"] = Number,
        ["x"] = Number, ["y"] = Number, ["width"] = Number, ["height"] = Number, ["r"] = Number, ["rx"] = Number, ["ry"] = Number,
        ["cx"] = Number, ["cy"] = Number, ["x1"] = Number, ["y1"] = Number, ["x2"] = Number, ["y2"] = Number,
        ["stroke-linecap"] = (typeof(SvgStrokeLineCap), "is no end of a line: write butt, round or square"),
        ["stroke-linejoin"] = (typeof(SvgStrokeLineJoin), "is no corner of a line: write miter, round or bevel"),
        ["transform"] = (typeof(SvgTransformCollection), "moves nothing: write translate(20 10), scale(2) or rotate(45)"),
    };

    /// <summary>
    /// The key holds the kind and not the name: "red" tried for fill is not tried again for stroke.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type Kind, string Value), bool> Readable = new();

    /// <summary>What every property understands.</summary>
    [GeneratedRegex(@"^(inherit|initial|unset|revert|revert-layer|auto|none)?$|\b(var|env|calc|path)\(", RegexOptions.IgnoreCase)]
    private static partial Regex Common { get; }

    /// <summary>
    /// \G ties the match to the position asked for; without it a number further on would match, and
    /// its length would be counted from the wrong place. "1.5.5" reads as 1.5 and .5, "10-5" as 10
    /// and -5.
    /// </summary>
    [GeneratedRegex(@"\G[+-]?(\d+\.?\d*|\.\d+)([eE][+-]?\d+)?")]
    private static partial Regex PlainNumber { get; }

    /// <summary>What is wrong with a value; nothing where it can be read, or decides about nothing.</summary>
    public static string? FindMistake(string name, string value)
    {
        // An empty value matches as well, so an empty path never reaches the scan.
        if (Common.IsMatch(value)) return null;
        if (name == "d") return FindMistakeInPath(value);
        if (!Properties.TryGetValue(name, out var property)) return null;
        return Readable.GetOrAdd((property.Kind, value), static key => CanRead(key.Kind, key.Value)) ? null : $"{name}=\"{value}\" {property.Mistake}";
    }

    private static bool CanRead(Type kind, string value)
    {
        try
        {
            // A transform that yields an empty collection counts as unreadable, though nothing was
            // thrown.
            return TypeDescriptor.GetConverter(kind).ConvertFrom(new SvgDocument(), CultureInfo.InvariantCulture, value) is not SvgTransformCollection { Count: 0 };
        }
        catch (Exception)
        {
            // Each kind has its own ways to fail.
            return false;
        }
    }

    private static string? FindMistakeInPath(string path)
    {
        // '\0' means that no letter has come yet; numbers counts those since the last letter.
        var (letter, numbers) = ('\0', 0);
        for (var at = 0; at < path.Length;)
        {
            if (char.IsWhiteSpace(path[at]) || path[at] == ',') at++;
            else if (char.IsAsciiLetter(path[at]))
            {
                // A letter's numbers are judged when the next letter arrives: "M 10 L 5 5" fails
                // at the L, because M got one number.
                if (FindMiscount(letter, numbers) is { } mistake) return mistake;
                if (letter == '\0' && path[at] is not ('M' or 'm')) return "the shape has no outline: a path begins with M";
                (letter, numbers) = (path[at++], 0);
                if (!PathLetters.Contains(char.ToUpperInvariant(letter))) return $"'{letter}' draws nothing: the letters of a path are {string.Join(' ', PathLetters.ToArray())}";
            }
            else
            {
                // The two switches of an arc need no space behind them.
                var length = letter is 'A' or 'a' && numbers % 7 is 3 or 4 ? 1 : PlainNumber.Match(path, at).Length;
                // No number begins here; going on with a length of 0 would never leave this
                // position.
                if (length == 0) return $"'{path[at]}' is no part of a path";
                (at, numbers) = (at + length, numbers + 1);
            }
        }
        return FindMiscount(letter, numbers);
    }

    private static string? FindMiscount(char letter, int numbers)
    {
        // The rest, M, L and T, take points of two numbers. Repeats are allowed: C passes with 12
        // numbers, as two curves, but not with 8.
        var needed = char.ToUpperInvariant(letter) switch { '\0' or 'Z' => 0, 'H' or 'V' => 1, 'C' => 6, 'S' or 'Q' => 4, 'A' => 7, _ => 2 };
        if (needed == 0) return numbers == 0 ? null : "a path needs a letter before its numbers";
        return numbers > 0 && numbers % needed == 0 ? null : $"'{letter}' takes {needed} numbers at a time, not {numbers}";
    }
}
