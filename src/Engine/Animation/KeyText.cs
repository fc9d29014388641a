using System.Globalization;

namespace Vuro.Engine;

/// <summary>
/// Turns a line such as "0 0, 0.15 12 over, 0.6 0" into a curve. The word tells how the motion arrives at its key:
/// even; soft (starts and ends gently, the default); quick (starts at once, ends gently); slow (starts gently);
/// over (quick, goes a little too far and comes back); back (takes a short run-up); jump (holds until the key).
/// </summary>
public static class KeyText
{
    /// <summary>The slopes of a step from (0, 0) to (1, 1) at its start and its end; every ease is one cubic.</summary>
    private static readonly Dictionary<string, (float Out, float In)> Eases = new(StringComparer.OrdinalIgnoreCase)
    {
        ["even"] = (1, 1),
        ["soft"] = (0, 0),
        ["quick"] = (3, 0),
        ["slow"] = (0, 3),
        ["over"] = (4.70158f, 0),
        ["back"] = (0, 4.70158f),
        ["jump"] = (float.PositiveInfinity, float.PositiveInfinity),
    };

    /// <summary>Says in its exception what is wrong with the text.</summary>
    /// <param name="channel">What the values mean; none for a field.</param>
    /// <exception cref="FormatException"/>
    public static Curve Read(string text, ClipChannel? channel)
    {
        var keys = new List<CurveKey>();
        foreach (var piece in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = piece.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length is < 2 or > 3 || !TryNumber(words[0], out var time) || !TryNumber(words[1], out var value))
                throw new FormatException($"'{piece}' is no key: write a time, a value and perhaps an ease.");
            var ease = words.Length == 3 ? words[2] : channel == ClipChannel.Shown ? "jump" : "soft";
            if (!Eases.TryGetValue(ease, out var slopes))
                throw new FormatException($"'{ease}' is no ease: choose {string.Join(", ", Eases.Keys)}.");
            if (keys.Count == 0 && time > 0 && channel != null) keys.Add(new CurveKey(0, BeforeFirstKey(channel.Value, value)));
            if (keys.Count > 0 && time <= keys[^1].Time) throw new FormatException($"'{piece}' comes no later than the key before it.");
            Add(keys, time, value, slopes);
        }
        return new Curve([.. keys]);
    }

    /// <summary>Lets a loop's last key lead back to its first.</summary>
    public static void Close(Curve curve, float length)
    {
        if (curve.Keys.Length == 0 || curve.Keys[^1].Time >= length) return;
        var keys = curve.Keys.ToList();
        var holds = float.IsInfinity(keys[^1].InTangent);
        Add(keys, length, keys[0].Value, Eases[holds ? "jump" : "soft"]);
        curve.Keys = [.. keys];
    }

    private static void Add(List<CurveKey> keys, float time, float value, (float Out, float In) ease)
    {
        var key = new CurveKey(time, value);
        if (keys.Count > 0)
        {
            var before = keys[^1];
            var slope = (value - before.Value) / (time - before.Time);
            before.OutTangent = Tangent(ease.Out, slope);
            key.InTangent = Tangent(ease.In, slope);
            keys[^1] = before;
        }
        keys.Add(key);

        static float Tangent(float ease, float slope) => float.IsInfinity(ease) ? ease : ease * slope;
    }

    /// <summary>Until its first key a part rests; one that is switched there was the other way round.</summary>
    private static float BeforeFirstKey(ClipChannel channel, float first) => channel switch
    {
        ClipChannel.Shown => 1 - first,
        ClipChannel.Wide or ClipChannel.Tall => 1,
        _ => 0,
    };

    private static bool TryNumber(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
