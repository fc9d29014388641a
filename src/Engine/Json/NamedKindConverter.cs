using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.Engine;

/// <summary>Records of an abstract class: each names its own class in the member "$type".</summary>
internal sealed class NamedKindConverter : JsonConverter
{
    public static bool Serves(Type? type) =>
        type is { IsClass: true, IsAbstract: true } && !typeof(EngineObject).IsAssignableFrom(type) &&
        !typeof(System.Collections.IEnumerable).IsAssignableFrom(type);

    public override bool CanConvert(Type objectType) => Serves(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        var data = JObject.Load(reader);
        var name = (string?)data["$type"] ?? "";
        if (TypesByName.Find(name, objectType) is not { IsAbstract: false } type)
            throw new JsonSerializationException($"{reader.Path}: there is no {objectType.Name} '{name}'.");
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        using var content = data.CreateReader();
        serializer.Populate(content, record);
        return record;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value == null)
        {
            writer.WriteNull();
            return;
        }
        var data = JObject.FromObject(value, serializer);
        data.AddFirst(new JProperty("$type", value.GetType().Name));
        data.WriteTo(writer);
    }
}
