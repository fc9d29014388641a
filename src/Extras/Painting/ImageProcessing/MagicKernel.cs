namespace Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Convolution;

/// <summary>
/// The quadratic B-spline: which old pixels each new one is mixed from, and how much of each. The weights of a new pixel add
/// up to 1. The tables belong to the calling thread and hold until its next call.
/// </summary>
public static class MagicKernel
{
    private const int MostPixels = 8192, MostWeights = 32768;

    [ThreadStatic] private static KernelInfo[]? kernelInfosX, kernelInfosY;
    [ThreadStatic] private static float[]? kernelWeightsX, kernelWeightsY;

    /// <exception cref="ArgumentException">The new size, or the number of weights it takes, is larger than the tables.</exception>
    public static void CalculateKernels(int oldWidth, int oldHeight, int newWidth, int newHeight,
        out KernelInfo[] infosX, out KernelInfo[] infosY, out float[] weightsX, out float[] weightsY)
    {
        (infosX, infosY) = (kernelInfosX ??= new KernelInfo[MostPixels], kernelInfosY ??= new KernelInfo[MostPixels]);
        (weightsX, weightsY) = (kernelWeightsX ??= new float[MostWeights], kernelWeightsY ??= new float[MostWeights]);
        CalculateKernels(oldWidth, newWidth, infosX, weightsX);
        CalculateKernels(oldHeight, newHeight, infosY, weightsY);
    }

    /// <inheritdoc cref="CalculateKernels(int, int, int, int, out KernelInfo[], out KernelInfo[], out float[], out float[])"/>
    public static void CalculateKernels(int oldLength, int newLength, KernelInfo[] kernelInfos, float[] kernelWeights)
    {
        var scale = (float)newLength / oldLength;
        var step = 1 / scale;
        if (newLength > kernelInfos.Length || oldLength > MostWeights) throw new ArgumentException($"{oldLength} pixels cannot become {newLength} in one go.");
        var start = (step - 1) * 0.5f;
        if (step < 1) CalculateUpsamplingKernels(oldLength, newLength, kernelInfos, kernelWeights, scale, step, start);
        else CalculateDownsamplingKernels(oldLength, newLength, kernelInfos, kernelWeights, scale, step, start);
    }

    /// <summary>The nearest old pixel and its neighbours; the weight of one that is missing goes to the middle.</summary>
    public static void CalculateUpsamplingKernels(int oldLength, int newLength, KernelInfo[] kernelInfos, float[] kernelWeights, float scale, float step, float start)
    {
        var index = 0;
        for (var i = 0; i < newLength; i++)
        {
            var position = i * step + start;
            var nearest = (int)MathF.Round(position);
            var way = position - nearest;
            var (before, middle, after) = (0.5f * (way - 0.5f) * (way - 0.5f), 0.75f - way * way, 0.5f * (way + 0.5f) * (way + 0.5f));
            var (hasBefore, hasAfter) = (nearest > 0, nearest + 1 < oldLength);
            kernelInfos[i] = new KernelInfo { ki = (short)index, min = (short)(hasBefore ? nearest - 1 : 0), max = hasAfter ? nearest + 1 : oldLength - 1 };
            var weights = Take(kernelWeights, ref index, 1 + (hasBefore ? 1 : 0) + (hasAfter ? 1 : 0));
            if (hasBefore) weights[0] = before;
            else middle += before;
            weights[hasBefore ? 1 : 0] = hasAfter ? middle : middle + after;
            if (hasAfter) weights[^1] = after;
        }
    }

    /// <summary>All old pixels that the new one covers, and some around them.</summary>
    public static void CalculateDownsamplingKernels(int oldLength, int newLength, KernelInfo[] kernelInfos, float[] kernelWeights, float scale, float step, float start)
    {
        var index = 0;
        for (var i = 0; i < newLength; i++)
        {
            var position = i * step + start;
            var first = Math.Max((int)MathF.Ceiling(position - 1.5f * step), 0);
            var last = Math.Min((int)MathF.Floor(position + 1.5f * step), oldLength - 1);
            kernelInfos[i] = new KernelInfo { ki = (short)index, min = (short)first, max = last };
            var weights = Take(kernelWeights, ref index, last - first + 1);
            var sum = 0f;
            for (var j = 0; j < weights.Length; j++)
            {
                var distance = MathF.Abs(first + j - position) * scale;
                weights[j] = distance > 0.5f ? 0.5f * (distance - 1.5f) * (distance - 1.5f) : 0.75f - distance * distance;
                sum += weights[j];
            }
            foreach (ref var weight in weights) weight *= 1 / sum;
        }
    }

    private static Span<float> Take(float[] kernelWeights, ref int index, int count)
    {
        if (index + count > kernelWeights.Length) throw new ArgumentException($"The new pixels are mixed from more than {kernelWeights.Length} old ones.");
        index += count;
        return kernelWeights.AsSpan(index - count, count);
    }
}

/// <summary>Which old pixels a new one is mixed from.</summary>
public struct KernelInfo
{
    /// <summary>Where its weights begin in the table of all weights.</summary>
    public short ki;

    /// <summary>The first and the last old pixel.</summary>
    public short min;
    public int max;
}
