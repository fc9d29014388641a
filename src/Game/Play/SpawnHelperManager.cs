namespace Game;

/// <summary>
/// Makes a few objects seem to be everywhere: while the animal walks, one that lies far away is moved to a free spot just
/// ahead. Objects of the same name are of one kind, and the kind that is missed most there comes first.
/// </summary>
public sealed class SpawnHelperManager
{
    private const float SameSpot = 0.01f;

    private readonly SceneObject[] items;
    private readonly Vector3[] vectorsForNewItems;
    private readonly float characterRadius, itemRadius;
    private readonly int[] kinds;
    private readonly List<Vector3> candidates = [];

    /// <param name="vectorsForNewItems">Where spots lie around each object, in item radii.</param>
    /// <param name="characterRadius">How far around the animal spots are looked for.</param>
    public SpawnHelperManager(SceneObject[] items, Vector3[] vectorsForNewItems, float characterRadius, float itemRadius)
    {
        (this.items, this.vectorsForNewItems, this.characterRadius, this.itemRadius) = (items, vectorsForNewItems, characterRadius, itemRadius);
        var names = items.Select(i => i.Name).Distinct().ToList();
        kinds = [.. items.Select(i => names.IndexOf(i.Name))];
    }

    /// <summary>The nearest and the farthest object of one kind.</summary>
    public readonly record struct MinAndMaxItems(int Min, int Max, float MinDistance, float MaxDistance);

    /// <returns>The index of the object that was moved, or -1.</returns>
    public int PlaceItems(Vector3 characterPosition, Vector3 newCharacterPosition)
    {
        FindCandidates(characterPosition, newCharacterPosition - characterPosition);
        if (FindSpot(characterPosition) is not { } spot) return -1;
        var moved = FindMostMissed(spot).Max;
        items[moved].Transform.Position = spot;
        return moved;
    }

    public static bool Contains(List<Vector3> points, Vector3 point)
    {
        foreach (var known in points)
            if (Approximately(known, point))
                return true;
        return false;
    }

    public static bool Approximately(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < SameSpot;

    private void FindCandidates(Vector3 character, Vector3 way)
    {
        candidates.Clear();
        foreach (var item in items)
        {
            var position = item.Transform.Position;
            if (Vector3.Distance(position, character) >= characterRadius) continue;
            foreach (var vector in vectorsForNewItems)
            {
                var point = position + vector * itemRadius;
                if (Vector3.Distance(point, character) < 2 * characterRadius && IsAhead(point - character, way) && !Contains(candidates, point))
                    candidates.Add(point);
            }
        }
    }

    /// <summary>Who stands still has everything ahead.</summary>
    private static bool IsAhead(Vector3 point, Vector3 way) => way == default || point == default || Vector3.Dot(point, way) > 0;

    private Vector3? FindSpot(Vector3 character)
    {
        Vector3? spot = null;
        var limit = characterRadius;
        foreach (var candidate in candidates)
        {
            var distance = Vector3.Distance(candidate, character);
            if (distance >= limit || IsTaken(candidate)) continue;
            (spot, limit) = (candidate, distance);
        }
        return spot;
    }

    private bool IsTaken(Vector3 point)
    {
        foreach (var item in items)
            if (Approximately(item.Transform.Position, point))
                return true;
        return false;
    }

    private MinAndMaxItems FindMostMissed(Vector3 spot)
    {
        var missed = new MinAndMaxItems(-1, -1, -1, -1);
        // Kinds are numbered in the order in which they were first met.
        for (var kind = 0; kind <= kinds.Max(); kind++)
            if (Measure(kind, spot) is var found && found.MinDistance > missed.MinDistance)
                missed = found;
        return missed;
    }

    private MinAndMaxItems Measure(int kind, Vector3 spot)
    {
        var found = new MinAndMaxItems(-1, -1, float.PositiveInfinity, -1);
        for (var i = 0; i < items.Length; i++)
        {
            if (kinds[i] != kind) continue;
            var distance = Vector3.Distance(items[i].Transform.Position, spot);
            if (distance < found.MinDistance) found = found with { Min = i, MinDistance = distance };
            if (distance > found.MaxDistance) found = found with { Max = i, MaxDistance = distance };
        }
        return found;
    }
}
