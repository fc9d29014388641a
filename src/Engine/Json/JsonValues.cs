using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Vuro.Engine;

/// <summary>
/// Any data as JSON: public fields and properties (a private setter is enough), lists, and maps with text or enumeration
/// keys. Enumerations are read by number, by name or as names joined with commas; members that are missing or null keep
/// the defaults of their type. Text that does not fit throws.
/// </summary>
public static class JsonValues
{
    private static readonly JsonSerializer Serializer = JsonText.MakeSerializer(new ValueContracts());

    public static string Write(object value, bool indented = false) => JsonText.Write(Serializer, value, indented);

    public static T? Read<T>(string json) => (T?)(JsonText.Read(Serializer, json, typeof(T)) ?? default(T));
}

/// <summary>Public fields and properties, written to also through private setters.</summary>
internal sealed class ValueContracts : PlainContracts
{
    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (member is PropertyInfo { SetMethod: not null }) property.Writable = true;
        FillInPlace(property, property.PropertyType!);
        return property;
    }
}
