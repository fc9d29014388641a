namespace Vuro.SoundStudio;

/// <summary>How loud people hear a sound, after ITU-R BS.1770, in the loudest 0.2 seconds of an effect or over a whole tune.</summary>
internal static class Loudness
{
    private const double Window = 0.2;

    public static double Of(Wave wave)
    {
        var power = new double[wave.Length];
        foreach (var channel in wave.Channels)
        {
            var heard = Biquad(Biquad(channel, 1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585),
                1, -2, 1, -1.99004745483398, 0.99007225036621);
            // One channel comes out of both speakers.
            for (var i = 0; i < power.Length; i++) power[i] += heard[i] * heard[i] * (wave.Channels.Count == 1 ? 2 : 1);
        }
        var size = (int)(Window * Wave.Rate);
        var windows = new List<double>();
        for (var start = 0; start < Math.Max(1, power.Length - size / 2); start += size / 4)
            windows.Add(power.AsSpan(start, Math.Min(size, power.Length - start)).ToArray().Sum() / size);
        return wave.Seconds > 10 ? Decibels(windows.Where(w => Decibels(w) > -60).Average()) : Decibels(windows.Max());
    }

    private static double Decibels(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    private static double[] Biquad(IReadOnlyList<float> input, double b0, double b1, double b2, double a1, double a2) =>
        Biquad([.. input.Select(s => (double)s)], b0, b1, b2, a1, a2);

    private static double[] Biquad(double[] input, double b0, double b1, double b2, double a1, double a2)
    {
        var output = new double[input.Length];
        double first = 0, second = 0;
        for (var i = 0; i < input.Length; i++)
        {
            output[i] = b0 * input[i] + first;
            first = b1 * input[i] - a1 * output[i] + second;
            second = b2 * input[i] - a2 * output[i];
        }
        return output;
    }
}
