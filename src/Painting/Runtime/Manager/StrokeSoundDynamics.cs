using static Vuro.ToolKit.Painting.PaintingDynamicsSources;

namespace Vuro.ToolKit.Painting;

/// <summary>How a stroke sounds in one frame.</summary>
/// <param name="Volume">Of its loudest way.</param>
/// <param name="Pitch">The mean of all its ways.</param>
/// <param name="Count">Of its ways so far.</param>
public readonly record struct StrokeSoundDynamics(float Volume, float Pitch, int Count)
{
    private const float SmallestSize = 0.01f;

    internal StrokeSoundDynamics With(PaintingTrajectory trajectory, PaintingDynamicsMapping[] mappings)
    {
        var (volume, pitch) = (1f, 1f);
        foreach (var mapping in mappings)
        {
            if (!mapping.IsForSounds) continue;
            var value = mapping.Curve!.Evaluate(MappingSource(mapping, trajectory));
            if (mapping.Target == PaintingDynamicsTargets.SoundVolume) volume = mapping.Apply(volume, value);
            else pitch = mapping.Apply(pitch, value);
        }
        volume = Numbers.Clamp01(volume);
        return new StrokeSoundDynamics(Count > 0 ? Math.Max(Volume, volume) : volume, (Math.Max(pitch, 0) + Count * Pitch) / (Count + 1), Count + 1);
    }

    private static float MappingSource(PaintingDynamicsMapping mapping, PaintingTrajectory trajectory) => mapping.Source switch
    {
        PaintingDynamicsSources.Random => Host.Random.NextSingle(),
        Distance => trajectory.Samples.Count == 0 ? 0
            : trajectory.Samples[^1].ZoneDistance / Math.Max(trajectory.TargetsNew[(int)PaintingDynamicsTargets.Size], SmallestSize),
        Direction => trajectory.Samples.Count == 0 ? 0 : trajectory.Samples[^1].Angle,
        var other => trajectory.SourcesNew[(int)other],
    };
}
