using System.Collections.Concurrent;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>Tells which fields of a type are its data, base classes first, each class in the order of its declarations.</summary>
public static class StoredFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Cache = new();

    public static FieldInfo[] Of(Type type) => Cache.GetOrAdd(type, Collect);

    /// <summary>The name a field has in text: an automatic property goes by its own name.</summary>
    public static string NameOf(FieldInfo field) =>
        field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    private static FieldInfo[] Collect(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
        {
            var own = t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(IsStored).OrderBy(f => f.MetadataToken);
            fields.InsertRange(0, own);
        }
        return [.. fields];
    }

    private static bool IsStored(FieldInfo field)
    {
        if (typeof(Delegate).IsAssignableFrom(field.FieldType) || field.IsDefined(typeof(NotStoredAttribute))) return false;
        if (field.IsPublic || field.IsDefined(typeof(StoredAttribute))) return true;
        return field.Name.StartsWith('<') &&
            field.DeclaringType!.GetProperty(NameOf(field), BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                ?.IsDefined(typeof(StoredAttribute)) == true;
    }
}
