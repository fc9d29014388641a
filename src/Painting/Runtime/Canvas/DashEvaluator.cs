namespace Vuro.ToolKit.Painting;

/// <summary>Finds places along a closed line by the way from its start: for dashes, and for things that are to stand along the lines.</summary>
/// <param name="pathPointInfos">Those of <see cref="CanvasContours"/>.</param>
/// <param name="radiusScale">The thickness that is given against the lines'.</param>
public struct DashEvaluator(CanvasPathPointInfo[] pathPointInfos, float radiusScale = 1)
{
    private IndexRange range;

    /// <summary>The line's length in map pixels.</summary>
    public readonly float TotalTime => pathPointInfos[range.Max].Time;

    /// <summary>Chooses the line: one of <see cref="CanvasContours.Ranges"/>.</summary>
    public void SetRange(IndexRange line) => range = line;

    /// <summary>In map pixels; the thickness is in the template's units.</summary>
    /// <param name="time">The way from the start. Beyond its end the line begins again.</param>
    public readonly (Vector2 Position, float Radius, float Time) EvaluatePathPoint(float time)
    {
        int first = range.Min, last = range.Max;
        if (last <= first || !(TotalTime > 0)) return (pathPointInfos[first].Position, pathPointInfos[first].Radius * radiusScale, time);
        time %= TotalTime;
        if (time < 0) time += TotalTime;
        var index = first + (int)(time / TotalTime * (last - first));
        while (index > first && pathPointInfos[index].Time > time) index--;
        while (index < last && time > pathPointInfos[index + 1].Time) index++;

        ref readonly var lower = ref pathPointInfos[index];
        ref readonly var upper = ref pathPointInfos[index == last ? first : index + 1];
        var share = Numbers.InverseLerp(lower.Time, upper.Time, time);
        return (Vector2.Lerp(lower.Position, upper.Position, share), Numbers.Lerp(lower.Radius, upper.Radius, share) * radiusScale, time);
    }
}
