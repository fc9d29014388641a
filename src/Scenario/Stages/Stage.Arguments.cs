namespace Vuro.ToolKit.Scenario.Stage;


/// <summary>How commands read their arguments. Bad or missing ones give the fallback.</summary>
public partial class Stage
{
    public static string ArgAt(string[]? args, int index, string fallback = "") =>
        index >= 0 && index < args?.Length ? args[index] : fallback;

    public static int IntArgAt(string[]? args, int index, int fallback = 0) => ParseIntDefault(ArgAt(args, index), fallback);

    public static float FloatArgAt(string[]? args, int index, float fallback = 0) => ParseFloatDefault(ArgAt(args, index), fallback);

    public static int ParseIntDefault(string? text, int fallback) => ParseInt(text, out var value) ? value : fallback;

    public static float ParseFloatDefault(string? text, float fallback) => ParseFloat(text, out var value) ? value : fallback;

    /// <summary>What follows "name=" in the first argument that begins so.</summary>
    public static string FindArg(string[]? args, string name, string fallback = "")
    {
        foreach (var argument in args ?? [])
            if (argument.Length > name.Length && argument[name.Length] == '=' && argument.StartsWith(name, StringComparison.Ordinal))
                return argument[(name.Length + 1)..];
        return fallback;
    }

    public static int FindIntArg(string[]? args, string name, int fallback = 0) => ParseIntDefault(FindArg(args, name), fallback);

    public static float FindFloatArg(string[]? args, string name, float fallback = 0) => ParseFloatDefault(FindArg(args, name), fallback);

    /// <summary>True when a flag stands somewhere from an index on.</summary>
    public static bool ArgsContain(string[]? args, string key, int from = 0) =>
        from >= 0 && from < args?.Length && Array.IndexOf(args, key, from) >= 0;

    /// <summary>Reads a whole number; "2:4" is a new draw from 2, 3 and 4 each time.</summary>
    public static bool ParseInt(string? text, out int value)
    {
        var colon = text?.IndexOf(':') ?? -1;
        var first = (colon < 0 ? text : text![..colon]).AsInt();
        value = first ?? 0;
        if (first != null && colon >= 0 && text![(colon + 1)..].AsInt() is { } second) value = Draw(value, second);
        return first != null;
    }

    /// <summary>Reads a number; "0.5:1.5" is a new draw from between the two each time.</summary>
    public static bool ParseFloat(string? text, out float value)
    {
        var colon = text?.IndexOf(':') ?? -1;
        var first = (colon < 0 ? text : text![..colon]).AsFloat();
        value = first ?? 0;
        if (first != null && colon >= 0 && text![(colon + 1)..].AsFloat() is { } second) value += (second - value) * Host.Random.NextSingle();
        return first != null;
    }

    /// <summary>A whole number between two others, both included, in either order.</summary>
    protected static int Draw(int a, int b) => (int)Host.Random.NextInt64(Math.Min(a, b), Math.Max(a, b) + 1L);
}
