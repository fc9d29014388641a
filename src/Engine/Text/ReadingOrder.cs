using System.Globalization;

namespace Vuro.Engine;

/// <summary>
/// Finds which characters run from right to left. Even levels run to the right, odd ones to the left, and each higher level
/// lies inside a lower one, such as a number in an Arabic sentence.
/// </summary>
internal static class ReadingOrder
{
    private enum Way { Neutral, Left, Right, Digit }

    public static byte[] LevelsOf(string text)
    {
        var ways = new Way[text.Length];
        for (var i = 0; i < text.Length; i++) ways[i] = WayOf(text, i, i > 0 ? ways[i - 1] : Way.Neutral);
        var levels = new byte[text.Length];
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            FindLevels(ways.AsSpan(start, end - start), levels.AsSpan(start, end - start));
        }
        return levels;
    }

    /// <summary>Turns stretches in reading order into the order from left to right.</summary>
    public static void Arrange<T>(List<T> stretches, Func<T, int> levelOf)
    {
        for (var level = stretches.Select(levelOf).DefaultIfEmpty(0).Max(); level > 0; level--)
            for (int start = 0, end; start < stretches.Count; start = end + 1)
            {
                for (end = start; end < stretches.Count && levelOf(stretches[end]) >= level;) end++;
                stretches.Reverse(start, end - start);
            }
    }

    private static void FindLevels(ReadOnlySpan<Way> ways, Span<byte> levels)
    {
        var first = ways.IndexOfAny(Way.Left, Way.Right);
        var mainWay = first >= 0 ? ways[first] : Way.Left;
        var strong = mainWay;
        for (var i = 0; i < ways.Length; i++)
        {
            if (ways[i] is Way.Left or Way.Right) strong = ways[i];
            var way = ways[i];
            if (way == Way.Neutral)
            {
                var next = i;
                while (next < ways.Length && ways[next] == Way.Neutral) next++;
                var after = next == ways.Length ? mainWay : ways[next] == Way.Digit ? strong : ways[next];
                way = after == strong ? strong : mainWay;
            }
            levels[i] = way switch
            {
                Way.Right => 1,
                Way.Digit => (byte)(strong == Way.Right ? 2 : 0),
                _ => (byte)(mainWay == Way.Right ? 2 : 0),
            };
        }
    }

    private static Way WayOf(string text, int at, Way before)
    {
        var c = text[at];
        if (c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFE')
            return char.IsDigit(c) ? Way.Digit : Way.Right;
        if (char.IsDigit(c)) return Way.Digit;
        if (char.IsLetter(c) || char.IsHighSurrogate(c)) return Way.Left;
        return char.IsLowSurrogate(c) || char.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark ? before : Way.Neutral;
    }
}
