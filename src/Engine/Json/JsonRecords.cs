using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Vuro.Engine;

/// <summary>
/// Plain records as JSON: their stored fields under their own names, in the order of declaration, enumerations as numbers,
/// assets by their resource path, records of an abstract class with their class in "$type". Reading also takes enumerations
/// by name, ignores unknown members and leaves missing ones as they are. Maps are not part of this form; see
/// <see cref="JsonValues"/> for those. Text that does not fit throws.
/// </summary>
public static class JsonRecords
{
    private static readonly JsonSerializer Serializer = JsonText.MakeSerializer(new RecordContracts());

    public static string Write(object record, bool indented = false) => JsonText.Write(Serializer, record, indented);

    /// <summary>A new record; none for a text that is empty or "null".</summary>
    public static T? Read<T>(string json) where T : class => (T?)JsonText.Read(Serializer, json, typeof(T));

    /// <summary>Fills an existing record.</summary>
    public static void ReadInto(object record, string json) => JsonText.ReadInto(Serializer, json, record);
}

/// <summary>Exactly the stored fields of a type.</summary>
internal sealed class RecordContracts : PlainContracts
{
    private static readonly AssetPathConverter AssetPaths = new();
    private static readonly NamedKindConverter NamedKinds = new();

    protected override JsonContract CreateContract(Type type) =>
        typeof(IStorageHooks).IsAssignableFrom(type) ? CreateObjectContract(type) : base.CreateContract(type);

    protected override List<MemberInfo> GetSerializableMembers(Type type) =>
        [.. StoredFields.Of(type).Where(static f => typeof(IStorageHooks).IsAssignableFrom(f.FieldType) || !typeof(IDictionary).IsAssignableFrom(f.FieldType))];

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var field = (FieldInfo)member;
        var property = base.CreateProperty(member, memberSerialization);
        property.PropertyName = StoredFields.NameOf(field);
        property.Readable = property.Writable = true;
        property.Ignored = false;
        FillInPlace(property, field.FieldType);
        if (NamedKindConverter.Serves(field.FieldType)) property.Converter = NamedKinds;
        else if (NamedKindConverter.Serves(ElementType(field.FieldType))) property.ItemConverter = NamedKinds;
        else if (typeof(EngineObject).IsAssignableFrom(field.FieldType)) property.Converter = AssetPaths;
        else if (typeof(EngineObject).IsAssignableFrom(ElementType(field.FieldType))) property.ItemConverter = AssetPaths;
        if (EmptyValue(field.FieldType) is { } makeEmpty)
        {
            property.ValueProvider = new NeverNull(property.ValueProvider!, makeEmpty);
            property.NullValueHandling = NullValueHandling.Include;
        }
        return property;
    }

    private static Type? ElementType(Type type) =>
        type.IsArray ? type.GetElementType() : IsList(type) ? type.GenericTypeArguments[0] : null;

    private static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    private static Func<object>? EmptyValue(Type type) =>
        type == typeof(string) ? static () => ""
        : type.IsArray ? () => Array.CreateInstance(type.GetElementType()!, 0)
        : IsList(type) ? () => Activator.CreateInstance(type)!
        : null;

    /// <summary>Missing texts and lists are written, and read, as empty ones.</summary>
    private sealed class NeverNull(IValueProvider inner, Func<object> makeEmpty) : IValueProvider
    {
        public object GetValue(object target) => inner.GetValue(target) ?? makeEmpty();
        public void SetValue(object target, object? value) => inner.SetValue(target, value ?? makeEmpty());
    }

    private sealed class AssetPathConverter : JsonConverter
    {
        public override bool CanConvert(Type objectType) => typeof(EngineObject).IsAssignableFrom(objectType);

        public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            if (reader.Value is not string { Length: > 0 } path) return null;
            var asset = Resources.Load(path, objectType);
            if (asset == null) EngineLog.Error($"{reader.Path} names a {objectType.Name} '{path}' that does not exist.");
            return asset;
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            writer.WriteValue(value is EngineObject asset ? Resources.PathOf(asset) : null);
    }
}
