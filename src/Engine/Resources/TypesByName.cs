using System.Collections.Concurrent;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>Finds the classes that data names, among all of the program.</summary>
public static class TypesByName
{
    private static readonly string Engine = typeof(TypesByName).Assembly.GetName().Name!;
    private static readonly ConcurrentDictionary<(string Name, Type Base), Type> Known = new();

    /// <summary>The class of that name that is, or derives from, another.</summary>
    public static Type? Find(string name, Type baseType)
    {
        if (baseType.Name == name) return baseType;
        if (Known.TryGetValue((name, baseType), out var known)) return known;
        var loaded = AppDomain.CurrentDomain.GetAssemblies();
        var found = Search(loaded) ?? Search(AllBut(loaded));
        return found == null ? null : Known[(name, baseType)] = found;

        Type? Search(IEnumerable<Assembly> assemblies) => assemblies
            .Where(a => a == baseType.Assembly || UsesEngine(a))
            .SelectMany(a => a.GetTypes())
            .FirstOrDefault(t => t.Name == name && baseType.IsAssignableFrom(t));
    }

    /// <summary>Parts of the program that no code had needed when the search began; data may well come first.</summary>
    private static IEnumerable<Assembly> AllBut(Assembly[] loaded)
    {
        var seen = loaded.ToHashSet();
        var waiting = new Queue<Assembly>(seen.Where(UsesEngine));
        while (waiting.TryDequeue(out var assembly))
            foreach (var reference in assembly.GetReferencedAssemblies().Select(Assembly.Load))
                if (seen.Add(reference) && UsesEngine(reference))
                {
                    waiting.Enqueue(reference);
                    yield return reference;
                }
    }

    private static bool UsesEngine(Assembly assembly) => assembly.GetReferencedAssemblies().Any(r => r.Name == Engine);
}
