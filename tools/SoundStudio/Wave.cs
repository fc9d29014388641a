namespace Vuro.SoundStudio;

/// <summary>Sound as numbers, 48000 a second; one channel, or left and right.</summary>
internal sealed class Wave(params float[][] channels)
{
    public const int Rate = 48000;

    /// <summary>Louder peaks would leave no room for other sounds.</summary>
    private const float HighestPeak = 0.89f;

    public IReadOnlyList<float[]> Channels => channels;

    public int Length => channels[0].Length;

    public double Seconds => (double)Length / Rate;

    public float Peak => channels.Max(c => c.Max(MathF.Abs));

    /// <summary>How far the first and last samples are from silence, for a loop how far from each other.</summary>
    public float EdgeSize => channels.Max(c => MathF.Abs(c[0] - c[^1]));

    /// <param name="sample">Gives the value at a time in seconds.</param>
    public static Wave Make(double seconds, Func<double, double> sample)
    {
        var samples = new float[(int)(seconds * Rate)];
        for (var i = 0; i < samples.Length; i++) samples[i] = (float)sample((double)i / Rate);
        return new Wave(samples);
    }

    /// <summary>Both at once, the other one later if wanted.</summary>
    public Wave With(Wave other, double at = 0, double gain = 1)
    {
        var start = (int)(at * Rate);
        var sum = new float[Math.Max(Length, start + other.Length)];
        channels[0].CopyTo(sum, 0);
        for (var i = 0; i < other.Length; i++) sum[start + i] += (float)(other.Channels[0][i] * gain);
        return new Wave(sum);
    }

    /// <summary>Changes the volume over time.</summary>
    public Wave Times(Func<double, double> gain) =>
        new([.. channels.Select(c => c.Select((s, i) => (float)(s * gain((double)i / Rate))).ToArray())]);

    /// <summary>Lets only what lies around a frequency through, which may move; a high sharpness rings.</summary>
    public Wave Band(Func<double, double> frequency, double sharpness = 1) => Filter(frequency, sharpness, Middle).Filter(frequency, sharpness, Middle);

    public Wave Below(Func<double, double> frequency, double sharpness = 0.7) => Filter(frequency, sharpness, (low, _, _) => low);

    /// <summary>Folds the end over the beginning, so that the rest plays round and round.</summary>
    public Wave Looped(double overlap)
    {
        var (fold, length) = ((int)(overlap * Rate), Length - (int)(overlap * Rate));
        return new Wave([.. channels.Select(c => Enumerable.Range(0, length).Select(i =>
        {
            if (i >= fold) return c[i];
            var (come, go) = (Math.Sin(Math.PI / 2 * i / fold), Math.Cos(Math.PI / 2 * i / fold));
            return (float)(c[i] * come + c[length + i] * go);
        }).ToArray())]);
    }

    public Wave WithLoudness(double target)
    {
        var gain = Math.Min(Math.Pow(10, (target - Loudness.Of(this)) / 20), HighestPeak / Peak);
        return Times(_ => gain);
    }

    private static double Middle(double low, double band, double high) => band;

    private Wave Filter(Func<double, double> frequency, double sharpness, Func<double, double, double, double> choose)
    {
        return new Wave([.. channels.Select(Run)]);

        float[] Run(float[] input)
        {
            var output = new float[input.Length];
            double first = 0, second = 0;
            for (var i = 0; i < input.Length; i++)
            {
                var g = Math.Tan(Math.PI * Math.Clamp(frequency((double)i / Rate), 20, Rate * 0.45) / Rate);
                var high = (input[i] - (1 / sharpness + g) * first - second) / (1 + g / sharpness + g * g);
                var band = g * high + first;
                var low = g * band + second;
                (first, second) = (g * high + band, g * band + low);
                output[i] = (float)choose(low, band / sharpness, high);
            }
            return output;
        }
    }
}
