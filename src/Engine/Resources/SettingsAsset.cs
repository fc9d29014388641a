using Newtonsoft.Json;

namespace Vuro.Engine;

/// <summary>
/// A record that people edit: "content/Resources/(path).json" holds its stored fields, and its first member "$type" the class,
/// which may be left out where only one class is ever asked for. All who load it share one object.
/// </summary>
public abstract class SettingsAsset : EngineObject
{
    /// <summary>An asset of its own with the same data; other assets that it names stay shared.</summary>
    public T Copy<T>() where T : SettingsAsset => (T)ObjectCopier.CopyAsset(this);
}

/// <summary>Makes a settings asset from its JSON text.</summary>
internal static class SettingsReader
{
    /// <summary>None when the text is for another class, or names none and the one asked for says too little.</summary>
    public static SettingsAsset? Read(TextAsset file, Type wanted)
    {
        var typeName = TypeNameIn(file.Text);
        var type = typeName == null ? wanted : TypesByName.Find(typeName, wanted);
        if (type == null || type.IsAbstract || !typeof(SettingsAsset).IsAssignableFrom(type)) return null;
        var asset = (SettingsAsset)Activator.CreateInstance(type, nonPublic: true)!;
        JsonRecords.ReadInto(asset, file.Text);
        return asset;
    }

    private static string? TypeNameIn(string json)
    {
        using var reader = new JsonTextReader(new StringReader(json));
        return reader.Read() && reader.TokenType == JsonToken.StartObject &&
            reader.Read() && reader.Value is "$type" ? reader.ReadAsString() : null;
    }
}
