using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.Core.Engine.Serialization;

/// <summary>A map of texts that travels as the arrays "_rawKey" and "_rawVal"; the form of every preferences file.</summary>
public sealed class StringDictionaryData : BaseJSONData<StringDictionaryData>
{
    // Filled only while the record is saved or loaded.
    [Stored] private string?[]? _rawKey;
    [Stored] private string?[]? _rawVal;

    [NotStored] public Dictionary<string, string> data = [];

    /// <summary>Empty for a text that cannot be read.</summary>
    public static StringDictionaryData CreateFromString(string jsonString)
    {
        var created = new StringDictionaryData();
        created.LoadFromString(jsonString);
        return created;
    }

    public override string SaveToString()
    {
        _rawKey = [.. data.Keys];
        _rawVal = [.. data.Values];
        var text = base.SaveToString();
        _rawKey = _rawVal = null;
        return text;
    }

    /// <summary>Takes every readable pair; the first value of a repeated key holds.</summary>
    public override bool LoadFromString(string jsonString)
    {
        data.Clear();
        var isLoaded = base.LoadFromString(jsonString);
        if (isLoaded)
        {
            var keys = _rawKey ?? [];
            var lost = 0;
            for (var i = 0; i < keys.Length; i++)
                if (keys[i] is not { } key || _rawVal?.ElementAtOrDefault(i) is not { } value || !data.TryAdd(key, value))
                    lost++;
            if (lost > 0) EngineLog.Error($"{lost} of {keys.Length} stored values have no key or value of their own and were left out.");
        }
        _rawKey = _rawVal = null;
        return isLoaded;
    }
}

/// <summary>A record that keeps its stored fields as JSON text.</summary>
public abstract class BaseJSONData<T> where T : BaseJSONData<T>
{
    /// <summary>Overwrites the fields that the text names. A text that cannot be read is reported and gives false.</summary>
    public virtual bool LoadFromString(string jsonString)
    {
        try
        {
            JsonRecords.ReadInto(this, jsonString);
            return true;
        }
        catch (Exception e)
        {
            JsonFailure.Report(e, AddTime);
            return false;
        }
    }

    public virtual string SaveToString() => JsonRecords.Write(this, indented: true);

    /// <summary>The message right behind the local time.</summary>
    public static string AddTime(string message) => StringExtensions.LocalTime + message;
}
