using System.Globalization;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>Reads remote values that hold several settings: "intro=1, bckgDelay=1-3". What cannot be read leaves its target as it was.</summary>
public static class Parse
{
    /// <summary>The settings by name; parts without exactly one name and one value are left out, and the last of two with one name counts.</summary>
    public static Dictionary<string, string> String(string? remoteConfigValue)
    {
        var settings = new Dictionary<string, string>();
        foreach (var part in SplitWithoutEmptyEntries(remoteConfigValue ?? "", ','))
            if (SplitWithoutEmptyEntries(part, '=') is [var name, var value])
                settings[name.Replace(" ", "")] = value.Replace(" ", "");
        return settings;
    }

    /// <summary>"true", "false", 1 or 0.</summary>
    public static bool Bool(string value, ref bool result)
    {
        if (!bool.TryParse(value, out var read))
        {
            if (!int.TryParse(value, CultureInfo.InvariantCulture, out var number) || number is not (0 or 1)) return false;
            read = number == 1;
        }
        result = read;
        return true;
    }

    /// <summary>Two numbers with "-" between them, or one for both ends.</summary>
    public static bool Interval(string value, ref FloatInterval result)
    {
        var ends = SplitWithoutEmptyEntries(value, '-');
        if (ends.Length is not (1 or 2) || !Float(ends[0], out var first) || !Float(ends[^1], out var last)) return false;
        result = new FloatInterval(first, last);
        return true;
    }

    /// <summary>A member's exact name, or its number.</summary>
    public static bool Enum<T>(string value, ref T result) where T : struct, Enum
    {
        if (!System.Enum.TryParse<T>(value, out var read)) return false;
        result = read;
        return true;
    }

    internal static bool Float(string value, out float result) =>
        float.TryParse(value, CultureInfo.InvariantCulture, out result) && float.IsFinite(result);

    public static string[] SplitWithoutEmptyEntries(string inputString, char separator) =>
        inputString.Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
