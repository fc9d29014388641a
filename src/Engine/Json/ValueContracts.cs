using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Vuro.Engine;

/// <summary>Public fields and properties, written to also through private setters.</summary>
internal sealed class ValueContracts : PlainContracts
{
    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (member is PropertyInfo { SetMethod: not null }) property.Writable = true;
        JsonText.FillInPlace(property, property.PropertyType!);
        return property;
    }
}
