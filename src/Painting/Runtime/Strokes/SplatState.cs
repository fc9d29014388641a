using static Vuro.ToolKit.Painting.PaintingDynamicsTargets;

namespace Vuro.ToolKit.Painting;

/// <summary>All that makes one splat, by <see cref="PaintingDynamicsTargets"/>. Made once and used again for each trajectory.</summary>
internal sealed class SplatState
{
    private const int Count = (int)ScaleY + 1;
    private const float FullTurn = 2 * MathF.PI;

    private readonly float[] values = new float[Count];

    public float this[PaintingDynamicsTargets target] { get => values[(int)target]; set => values[(int)target] = value; }

    public void Set(ReadOnlySpan<float> targets) => targets.CopyTo(values);

    public void Set(SplatState other) => other.values.CopyTo(values, 0);

    /// <summary>Becomes a share of the way from a splat to other values, to be added step by step.</summary>
    public void SetStep(SplatState from, ReadOnlySpan<float> targets, float share)
    {
        for (var i = 0; i < Count; i++) values[i] = (targets[i] - from.values[i]) * share;
        this[Angle] = WrapAngle(targets[(int)Angle] - from[Angle]) * share;
    }

    public void Add(SplatState step)
    {
        for (var i = 0; i < Count; i++) values[i] += step.values[i];
    }

    /// <summary>Becomes another splat as dynamics change it.</summary>
    public void Set(SplatState plain, PaintingDynamicsMapping[] mappings, in TraceState trace)
    {
        for (var i = 0; i < Count; i++) values[i] = IsFactor(i) ? 1 : 0;
        foreach (var mapping in mappings)
        {
            if (!mapping.IsForSplats) continue;
            var value = mapping.Curve!.Evaluate(trace.Read(mapping.Source, this[Size] * plain[Size]));
            if (mapping is { Target: Angle, Additive: true }) value *= MathF.PI;
            this[mapping.Target] = mapping.Apply(this[mapping.Target], value);
        }
        for (var i = 0; i < Count; i++) values[i] = IsFactor(i) ? values[i] * plain.values[i] : values[i] + plain.values[i];
    }

    /// <summary>Brings an angle in radians into half a turn to either side.</summary>
    public static float WrapAngle(float angle)
    {
        angle %= FullTurn;
        return angle > MathF.PI ? angle - FullTurn : angle < -MathF.PI ? angle + FullTurn : angle;
    }

    /// <summary>Dynamics multiply some values and add to the others.</summary>
    private static bool IsFactor(int target) => (PaintingDynamicsTargets)target is not (Aspect or Angle or Frame or PaintingDynamicsTargets.Gradient);
}
