namespace Vuro.Engine;

/// <summary>Finds what a ray meets first.</summary>
public static class Picking
{
    /// <summary>Which kind of collider counts where a ray meets both.</summary>
    public enum Preference { Nearest, Flat, Solid }

    static Picking() => StaticState.OnReset(static () => Preferred = default);

    public static Preference Preferred { get; set; }

    /// <summary>The preferred collider; at the same distance a solid one counts before a flat one.</summary>
    /// <param name="mask">A bit for each layer that can be hit.</param>
    public static RaycastHit? Raycast(in Ray ray, int mask = -1, float distance = float.PositiveInfinity)
    {
        if (RaycastSolid(ray, mask, distance) is not { } solid) return RaycastFlat(ray, mask, distance);
        if (Preferred == Preference.Solid || RaycastFlat(ray, mask, distance) is not { } flat) return solid;
        return Preferred == Preference.Flat || flat.Distance < solid.Distance ? flat : solid;
    }

    /// <summary>The nearest collider that is not flat.</summary>
    public static RaycastHit? RaycastSolid(in Ray ray, int mask = -1, float distance = float.PositiveInfinity)
    {
        RaycastHit? nearest = null;
        foreach (var collider in Collider.Live)
            if (collider is not Collider2D && CanHit(collider, mask) && collider.Raycast(ray, distance, out var hit) &&
                !(nearest?.Distance <= hit.Distance))
                nearest = hit;
        return nearest;
    }

    /// <summary>The nearest flat collider; at the same distance the one drawn later, then the one that came later.</summary>
    public static RaycastHit? RaycastFlat(in Ray ray, int mask = -1, float distance = float.PositiveInfinity)
    {
        RaycastHit? nearest = null;
        foreach (var collider in Collider.Live)
            if (collider is Collider2D && CanHit(collider, mask) && collider.Raycast(ray, distance, out var hit) &&
                (nearest is not { } best || IsBefore(hit, best)))
                nearest = hit;
        return nearest;
    }

    private static bool CanHit(Collider collider, int mask) => (mask & 1 << collider.Object.Layer) != 0 && TouchBarrier.Admits(collider.Object);

    private static bool IsBefore(in RaycastHit later, in RaycastHit earlier) =>
        later.Distance < earlier.Distance || later.Distance == earlier.Distance && OrderOf(later) >= OrderOf(earlier);

    private static int OrderOf(in RaycastHit hit) => hit.Collider.GetComponent<Renderer>()?.SortingOrder ?? 0;
}
