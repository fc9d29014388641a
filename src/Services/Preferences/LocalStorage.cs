using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Logging.Core;

namespace Vuro.ToolKit.Preferences.Local;

/// <summary>
/// Texts by key in one file of the data folder: Base64 of a JSON record. Numbers and the like are kept as texts of no
/// particular culture.
/// </summary>
public class LocalStorage : IDisposable
{
    private static readonly ILog Log = LogFactory.Create(typeof(LocalPrefs));

    private readonly StringDictionaryData container = new();
    private readonly string saveFileName;
    private readonly bool autoSave, waitsForDisk;

    /// <summary>True while there is nothing to save.</summary>
    private bool unchanged = true;

    /// <param name="autoSave">Saves after every change; otherwise callers save when they are done.</param>
    /// <param name="waitsForDisk">Off for what is saved in the middle of play, and not missed after a power cut.</param>
    public LocalStorage(string saveFileName, bool autoSave, bool waitsForDisk = true)
    {
        this.saveFileName = saveFileName;
        this.autoSave = autoSave;
        this.waitsForDisk = waitsForDisk;
        if (Merge(LocalUri)) return;
        // The next save would write over what is left.
        Guard.Run(() => SafeFile.SetAside(LocalUri));
        unchanged = false;
        Save(true);
    }

    public static string FileExtension => "bytes";

    public static string PersistentDataPath => DataFolder.Path;

    public string LocalUri => $"{Folder}/{saveFileName}.{FileExtension}";

    protected virtual string Folder => PersistentDataPath;

    /// <summary>True when everything is on the disk. After a failure the next save tries again.</summary>
    /// <param name="noBackupFlag">Kept for callers; all platforms save alike.</param>
    public virtual bool Save(bool noBackupFlag = false)
    {
        if (unchanged) return true;
        try
        {
            SafeFile.Write(LocalUri, Convert.ToBase64String(Encoding.UTF8.GetBytes(container.SaveToString())), waitsForDisk);
            return unchanged = true;
        }
        catch (Exception e)
        {
            Log.Error(e, "The preferences cannot be saved: ");
            return false;
        }
    }

    /// <summary>Forgets everything, on the disk too.</summary>
    public virtual void Reset()
    {
        container.data.Clear();
        unchanged = false;
        Save(true);
    }

    public virtual void Dispose()
    {
        Save(true);
        GC.SuppressFinalize(this);
    }

    public virtual string? GetBy(string? key) => string.IsNullOrEmpty(key) ? null : container.data.GetValueOrDefault(key);

    public virtual void SetBy(string? key, string? value)
    {
        if (string.IsNullOrEmpty(key) || unchanged && GetBy(key) is { } known && known == value) return;
        container.data[key] = value ?? "";
        Changed();
    }

    public bool GetInt(string key, out int value) =>
        int.TryParse(GetBy(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public virtual int GetInt(string key, int defaultValue = 0) => GetInt(key, out var value) ? value : defaultValue;

    public virtual void SetInt(string key, int value) => SetBy(key, value.ToString(CultureInfo.InvariantCulture));

    public bool GetFloat(string key, out float value) =>
        float.TryParse(GetBy(key), NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    public virtual float GetFloat(string key, float defaultValue = 0) => GetFloat(key, out var value) ? value : defaultValue;

    public void SetFloat(string key, float value) => SetBy(key, ToText(value));

    public bool GetValue<T>(string key, out T? value)
    {
        value = default;
        if (GetBy(key) is not { } text) return false;
        try
        {
            value = (T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            Log.Error("Invalid cast GetValue " + text);
            return false;
        }
    }

    /// <summary>Counts as a change even when the value is the same.</summary>
    public void SetValue<T>(string key, T value)
    {
        unchanged = false;
        SetBy(key, ToText(value));
    }

    public virtual bool HasKey(string key) => container.data.ContainsKey(key);

    public virtual string[] Keys() => [.. container.data.Keys];

    public virtual void DeleteKey(string key)
    {
        if (container.data.Remove(key)) Changed();
    }

    /// <summary>Adds what another file has under keys that are new; true unless the file is damaged.</summary>
    protected internal bool Merge(string path)
    {
        if (!File.Exists(path)) return true;
        var isWhole = PreferencesFile.Read(path, out var pairs);
        foreach (var (key, value) in pairs) container.data.TryAdd(key, value);
        return isWhole;
    }

    private void Changed()
    {
        unchanged = false;
        if (autoSave) Save(true);
    }

    private static string ToText<T>(T value) =>
        value is float number ? number.ToString("G7", CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}

/// <summary>Reads the files of <see cref="LocalStorage"/>, also ones that break off.</summary>
internal static class PreferencesFile
{
    /// <summary>False for a damaged file, of which the pairs are those that can still be read.</summary>
    public static bool Read(string path, out Dictionary<string, string> pairs)
    {
        pairs = [];
        try
        {
            var text = SafeFile.ReadText(path);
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
