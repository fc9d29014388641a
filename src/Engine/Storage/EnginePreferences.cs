using System.Globalization;
using Newtonsoft.Json;

namespace Vuro.Engine;

/// <summary>
/// A few small values that outlive the program, by key: texts, whole numbers and floats. One of another kind than asked
/// for counts as missing. They reach the disk when saved, at every pause and at the end of the program.
/// </summary>
public static class EnginePreferences
{
    private static Dictionary<string, object>? values;
    private static bool isChanged;

    static EnginePreferences() => StaticState.OnReset(static () => (values, isChanged) = (null, false));

    private static string File => Path.Combine(DataFolder.Path, "preferences.json");

    private static Dictionary<string, object> Values => values ??= Load();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key) as string ?? otherwise;
    public static int GetInt(string key, int otherwise = 0) => Values.GetValueOrDefault(key) as int? ?? otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Values.GetValueOrDefault(key) as float? ?? otherwise;

    public static void Set(string key, string value) => Put(key, value);
    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);

    /// <summary>Writes to the disk if there is anything new; a failure is logged and the next save tries again.</summary>
    public static void Save()
    {
        if (!isChanged) return;
        try
        {
            SafeFile.Write(File, JsonValues.Write(Values, indented: true));
            isChanged = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"The preferences cannot be saved: {e.Message}");
        }
    }

    private static void Put(string key, object value)
    {
        if (Equals(Values.GetValueOrDefault(key), value)) return;
        Values[key] = value;
        isChanged = true;
    }

    private static Dictionary<string, object> Load()
    {
        var found = new Dictionary<string, object>();
        if (!System.IO.File.Exists(File)) return found;
        try
        {
            using var reader = new JsonTextReader(new StringReader(SafeFile.ReadText(File))) { DateParseHandling = DateParseHandling.None, Culture = CultureInfo.InvariantCulture };
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
            {
                var key = (string)reader.Value!;
                reader.Read();
                object? value = reader.Value switch { string text => text, long number => (int)number, double number => (float)number, _ => null };
                if (value != null) found[key] = value;
            }
            if (reader.TokenType != JsonToken.EndObject) throw new JsonReaderException("The file ends too early.");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"The preferences are damaged, {found.Count} values could be read: {e.Message}");
            Guard.Run(static () => SafeFile.SetAside(File));
            isChanged = true;
        }
        return found;
    }
}
