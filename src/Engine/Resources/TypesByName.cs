using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>Finds the classes that data names, among all that the program has loaded.</summary>
internal static class TypesByName
{
    private static readonly ConcurrentDictionary<(string Name, Type Base), Type> Known = new();

    /// <summary>The class of that name that is, or derives from, another.</summary>
    public static Type? Find(string name, Type baseType)
    {
        if (baseType.Name == name) return baseType;
        if (Known.TryGetValue((name, baseType), out var known)) return known;
        var found = AppDomain.CurrentDomain.GetAssemblies()
            .Where(a => a == baseType.Assembly || a.GetReferencedAssemblies().Any(r => r.Name == typeof(TypesByName).Assembly.GetName().Name))
            .SelectMany(a => a.GetTypes())
            .FirstOrDefault(t => t.Name == name && baseType.IsAssignableFrom(t));
        return found == null ? null : Known[(name, baseType)] = found;
    }
}
