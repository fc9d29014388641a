using System.Text;
using Newtonsoft.Json;
using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.Preferences.Local;

/// <summary>Reads the files of <see cref="LocalStorage"/>, also ones that break off.</summary>
internal static class PreferencesFile
{
    /// <summary>In bytes. A larger one can only be damaged, and would take the memory of the start.</summary>
    private const long LargestFile = 16 << 20;

    /// <summary>False for a damaged file, of which the pairs are those that can still be read.</summary>
    public static bool Read(string path, out Dictionary<string, string> pairs)
    {
        pairs = [];
        try
        {
            if (new FileInfo(path).Length > LargestFile)
            {
                EngineLog.Error($"'{path}' is damaged: it is too large.");
                return false;
            }
            var text = File.ReadAllText(path);
            try
            {
                var record = new StringDictionaryData();
                if (record.LoadFromString(Encoding.UTF8.GetString(Convert.FromBase64String(text))))
                {
                    pairs = record.data;
                    return true;
                }
            }
            catch (FormatException e)
            {
                EngineLog.Exception(e);
            }
            pairs = Rescue(text);
            EngineLog.Error($"'{path}' is damaged; {pairs.Count} values could be read.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(e);
        }
        return false;
    }

    private static Dictionary<string, string> Rescue(string text)
    {
        var readable = text.TakeWhile(c => char.IsAsciiLetterOrDigit(c) || c is '+' or '/').ToArray();
        var json = Encoding.UTF8.GetString(Convert.FromBase64CharArray(readable, 0, readable.Length / 4 * 4));
        var lists = new Dictionary<string, List<string?>>();
        try
        {
            using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
            var list = new List<string?>();
            while (reader.Read())
            {
                if (reader.TokenType == JsonToken.PropertyName) lists[(string)reader.Value!] = list = [];
                else if (reader.TokenType is JsonToken.String or JsonToken.Null) list.Add((string?)reader.Value);
            }
        }
        catch (JsonException)
        {
            // What was read until here is all there is.
        }
        var pairs = new Dictionary<string, string>();
        foreach (var (key, value) in lists.GetValueOrDefault("_rawKey", []).Zip(lists.GetValueOrDefault("_rawVal", [])))
            if (key != null && value != null)
                pairs.TryAdd(key, value);
        return pairs;
    }
}
