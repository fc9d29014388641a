using Vuro.ToolKit.Core.Net.Collections;

namespace Vuro.ToolKit.Painting;

/// <summary>What one object remembers of a stroke from frame to frame.</summary>
/// <param name="projectionsCount">The places of the canvas at which a pointer can be at once: one for each triangle of a bent object.</param>
internal sealed class StrokeState(int projectionsCount)
{
    private readonly RingBuffer<int> candidates = new(erase: false);

    /// <summary>The projections are those of the last frame.</summary>
    public bool IsInitialized;

    /// <summary>The stroke itself gives the trajectories.</summary>
    public bool IsOverridden;

    /// <summary>None for a state that waits to be used again.</summary>
    public PaintingStroke? Stroke;

    /// <summary>In canvas pixels.</summary>
    public Vector2[] NewProjections = new Vector2[projectionsCount], OldProjections = new Vector2[projectionsCount];

    /// <summary>How far the pointer is from each triangle.</summary>
    public readonly float[] Deviations = new float[projectionsCount];

    /// <summary>It does not erase what is removed, so that the objects are used again.</summary>
    public readonly RingBuffer<PaintingTrajectory> Trajectories = new(erase: false);

    public void Free() => (IsInitialized, Stroke) = (false, null);

    /// <summary>Takes what was just written into the old projections as the new ones.</summary>
    public void Swap()
    {
        if (IsInitialized)
        {
            (NewProjections, OldProjections) = (OldProjections, NewProjections);
            return;
        }
        OldProjections.CopyTo(NewProjections, 0);
        candidates.Clear();
        Trajectories.Clear();
        IsInitialized = true;
    }

    /// <summary>Leads the stroke's ways on through all triangles that are near enough.</summary>
    /// <param name="radius">Places that lie nearer together count as one, and a way leads on no farther than this from the last one.</param>
    public void FindCandidates(float deviationThreshold, float radius)
    {
        candidates.Clear();
        for (var i = 0; i < Deviations.Length; i++)
            if (Deviations[i] <= deviationThreshold) candidates.Add(i);
        FilterPoints(radius);
        var previousCount = Trajectories.Count;
        for (var i = 0; i < candidates.Count; i++)
        {
            var triangle = candidates[i];
            var (oldPoint, newPoint) = (OldProjections[triangle], NewProjections[triangle]);
            var (squaredDistance, best) = BestMatchingTrajectory(previousCount, oldPoint);
            var slot = Trajectories.GrowLast();
            var trajectory = Trajectories[slot] ??= new PaintingTrajectory(null);
            trajectory.Stroke = Stroke;
            if (squaredDistance <= radius * radius) trajectory.Extend(triangle, newPoint, Trajectories[best]);
            else trajectory.Initialize(triangle, newPoint, oldPoint);
        }
        Trajectories.RemoveFirst(previousCount);
    }

    private void FilterPoints(float radius)
    {
        for (var kept = 0; kept < candidates.Count;)
        {
            var last = candidates.Count - 1;
            if (HasNeighbour(kept, last, radius)) candidates.RemoveLast(1);
            else
            {
                (candidates[last], candidates[kept]) = (candidates[kept], candidates[last]);
                kept++;
            }
        }
    }

    private bool HasNeighbour(int first, int last, float radius)
    {
        var point = NewProjections[candidates[last]];
        for (var i = last - 1; i >= first; i--)
        {
            var way = Vector2.Abs(NewProjections[candidates[i]] - point);
            if (way.X <= radius && way.Y <= radius) return true;
        }
        return false;
    }

    private (float SquaredDistance, int Index) BestMatchingTrajectory(int previousCount, Vector2 oldProjection)
    {
        var (least, best) = (float.PositiveInfinity, -1);
        for (var i = 0; i < previousCount; i++)
            if (Vector2.DistanceSquared(Trajectories[i].Point0, oldProjection) is var distance && distance < least)
                (least, best) = (distance, i);
        return (least, best);
    }
}
