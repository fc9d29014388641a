namespace Vuro.ToolKit.Painting;

/// <summary>Finds places along one closed line by the way from its start.</summary>
internal readonly struct DashEvaluator(CanvasPathPointInfo[] pathPointInfos, IndexRange range, float radiusScale)
{
    /// <summary>The line's length in map pixels.</summary>
    public float TotalTime => pathPointInfos[range.Max].Time;

    /// <param name="time">Beyond its end the line begins again.</param>
    public (Vector2 Position, float Radius, float Time) EvaluatePathPoint(float time)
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
