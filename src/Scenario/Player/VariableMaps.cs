namespace Vuro.ToolKit.Scenario.Utils;

/// <summary>Reads and writes variables as numbers and switches. Texts are the same whatever the device's language.</summary>
internal static class VariableMaps
{
    public static string TextKey(string name, bool addBrackets) => addBrackets ? $"[{name}]" : name;

    public static string ObjectKey(string name, bool addBrackets) => addBrackets ? $"{{{name}}}" : name;

    public static int? AsInt(this string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null;

    public static float? AsFloat(this string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;

    public static string AsText(this int value) => value.ToString(CultureInfo.InvariantCulture);

    public static string AsText(this float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string AsText(this bool value) => value ? "1" : "0";

    /// <summary>Lets go of destroyed objects; their names stay known.</summary>
    public static void ForgetDestroyed(Dictionary<string, EngineObject?> objects)
    {
        foreach (var (key, value) in objects)
            if (value is { IsAlive: false })
                objects[key] = null;
    }
}
