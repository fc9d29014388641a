namespace Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Convolution;

/// <summary>
/// The quadratic B-spline along one axis: which old pixels each new one is mixed from, and how much of each. The weights
/// of a new pixel add up to 1.
/// </summary>
public sealed class MagicKernel
{
    private readonly (int First, int Last, int Weight)[] footprints;
    private readonly List<float> weights = [];

    public MagicKernel(int oldLength, int newLength)
    {
        footprints = new (int, int, int)[newLength];
        var scale = (float)newLength / oldLength;
        var step = 1 / scale;
        var start = (step - 1) * 0.5f;
        for (var i = 0; i < newLength; i++)
            footprints[i] = step < 1 ? Enlarge(i * step + start, oldLength) : Reduce(i * step + start, step, scale, oldLength);
    }

    public int First(int newPosition) => footprints[newPosition].First;

    public int Last(int newPosition) => footprints[newPosition].Last;

    public float Weight(int newPosition, int oldPosition)
    {
        var (first, _, weight) = footprints[newPosition];
        return weights[weight + oldPosition - first];
    }

    /// <summary>The nearest old pixel and its neighbours; the weight of one that is missing goes to the middle.</summary>
    private (int, int, int) Enlarge(float position, int oldLength)
    {
        var index = weights.Count;
        var nearest = (int)MathF.Round(position);
        var way = position - nearest;
        var (before, middle, after) = (0.5f * (way - 0.5f) * (way - 0.5f), 0.75f - way * way, 0.5f * (way + 0.5f) * (way + 0.5f));
        var (hasBefore, hasAfter) = (nearest > 0, nearest + 1 < oldLength);
        if (hasBefore) weights.Add(before);
        else middle += before;
        weights.Add(hasAfter ? middle : middle + after);
        if (hasAfter) weights.Add(after);
        return (hasBefore ? nearest - 1 : 0, hasAfter ? nearest + 1 : oldLength - 1, index);
    }

    private (int, int, int) Reduce(float position, float step, float scale, int oldLength)
    {
        var index = weights.Count;
        var first = Math.Max((int)MathF.Ceiling(position - 1.5f * step), 0);
        var last = Math.Min((int)MathF.Floor(position + 1.5f * step), oldLength - 1);
        var sum = 0f;
        for (var i = first; i <= last; i++)
        {
            var distance = MathF.Abs(i - position) * scale;
            var weight = distance > 0.5f ? 0.5f * (distance - 1.5f) * (distance - 1.5f) : 0.75f - distance * distance;
            weights.Add(weight);
            sum += weight;
        }
        for (var i = index; i < weights.Count; i++) weights[i] *= 1 / sum;
        return (first, last, index);
    }
}
