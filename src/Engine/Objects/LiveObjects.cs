using System.Runtime.CompilerServices;

namespace Vuro.Engine;

/// <summary>
/// All live engine objects of every kind, for whoever cleans up what others left behind. The list begins when somebody first
/// asks for it or adds to it; until then it costs nothing. It keeps nothing from being collected.
/// </summary>
public static class LiveObjects
{
    /// <summary>Told of each new object; none while nobody asks.</summary>
    internal static ConditionalWeakTable<EngineObject, object?>? Known;

    /// <summary>Begins the list if need be, with an object that may be older than the list.</summary>
    public static void Add(EngineObject target) => Begin().TryAdd(target, null);

    /// <summary>As they are now: what is made or destroyed later changes nothing in it.</summary>
    public static List<EngineObject> All()
    {
        var found = new List<EngineObject>();
        foreach (var (target, _) in Begin())
            if (target.IsAlive)
                found.Add(target);
        return found;
    }

    internal static void Forget() => Known = null;

    private static ConditionalWeakTable<EngineObject, object?> Begin()
    {
        if (Known == null) Interlocked.CompareExchange(ref Known, [], null);
        return Known;
    }
}
