using static Vuro.ToolKit.Painting.PaintingDynamicsSources;

namespace Vuro.ToolKit.Painting;

/// <summary>How far the drawing of one trajectory has come, and what the dynamics read there.</summary>
internal struct TraceState(PaintingTrajectory trajectory)
{
    private const float SmallestSize = 0.01f;

    public int SampleIndex;

    /// <summary>The share of the way, from 0 at the first sample.</summary>
    public float DynamicsFactor;

    /// <param name="size">The splat's size as far as it is known.</param>
    public readonly float Read(PaintingDynamicsSources source, float size) => source switch
    {
        PaintingDynamicsSources.Random => Host.Random.NextSingle(),
        Distance => trajectory.Samples[SampleIndex].ZoneDistance / Math.Max(size, SmallestSize),
        Direction => trajectory.Samples[SampleIndex].Angle,
        _ => trajectory.SourcesOld[(int)source] + (trajectory.SourcesNew[(int)source] - trajectory.SourcesOld[(int)source]) * DynamicsFactor,
    };
}
