namespace Vuro.ToolKit.Painting;

/// <summary>How a tool's splats follow the hand and chance.</summary>
public sealed class PaintingDynamics : SettingsAsset
{
    private const int Subdivisions = 24;

    /// <summary>Applied in this order. <see cref="RecalculateStats"/> after a change.</summary>
    public PaintingDynamicsMapping[] Mappings = [];

    private float maxSize = -1, maxJitter = -1;

    /// <summary>The most by which a splat's size can be multiplied.</summary>
    public float MaxSize
    {
        get
        {
            if (maxSize < 0) RecalculateStats();
            return maxSize;
        }
    }

    /// <summary>The most by which a splat's jitter can be multiplied.</summary>
    public float MaxJitter
    {
        get
        {
            if (maxJitter < 0) RecalculateStats();
            return maxJitter;
        }
    }

    public static PaintingDynamics Create(params PaintingDynamicsMapping[] mappings) => new() { Mappings = mappings };

    public void RecalculateStats()
    {
        maxSize = maxJitter = -1;
        foreach (var mapping in Mappings)
            if (mapping.Target == PaintingDynamicsTargets.Size) UpdateAbsMax(mapping, ref maxSize);
            else if (mapping.Target == PaintingDynamicsTargets.Jitter) UpdateAbsMax(mapping, ref maxJitter);
        if (maxSize < 0) maxSize = 1;
        if (maxJitter < 0) maxJitter = 1;
    }

    private static void UpdateAbsMax(PaintingDynamicsMapping mapping, ref float value)
    {
        var start = value;
        foreach (var sample in IterateSamples(mapping, Subdivisions))
            value = Math.Max(value, Math.Abs(mapping.Apply(start, sample)));
    }

    private static IEnumerable<float> IterateSamples(PaintingDynamicsMapping mapping, int subdivisions)
    {
        if (mapping.Curve is not { Keys: { Length: > 0 } keys } curve) yield break;
        yield return keys[0].Value;
        for (var k = 1; k < keys.Length; k++)
        {
            var (from, to) = (keys[k - 1].Time, keys[k].Time);
            for (var j = 1; j < subdivisions; j++) yield return curve.Evaluate(from + (to - from) * j / subdivisions);
            yield return keys[k].Value;
        }
    }
}
