namespace Vuro.SoundStudio;

/// <summary>What the recipes are made of. Times are seconds, frequencies hertz.</summary>
internal static class Sources
{
    /// <summary>The same paper noise in each run.</summary>
    public static Wave Noise(double seconds, int seed = 1)
    {
        var random = new Random(seed);
        return Wave.Make(seconds, _ => random.NextDouble() * 2 - 1);
    }

    /// <summary>Rises at once and dies away: what is struck, dropped or tapped.</summary>
    public static Func<double, double> Decay(double seconds, double attack = 0.002) =>
        t => Math.Min(t / attack, 1) * Math.Exp(-t / seconds);

    /// <summary>Comes and goes gently.</summary>
    public static Func<double, double> Hump(double seconds, double summit = 0.4) =>
        t => Math.Pow(Math.Sin(Math.PI * Math.Pow(Math.Clamp(t / seconds, 0, 1), Math.Log(0.5) / Math.Log(summit))), 1.5);

    /// <summary>Goes from point to point in soft curves.</summary>
    public static Func<double, double> Line(params (double Time, double Value)[] points) => t =>
    {
        if (t <= points[0].Time) return points[0].Value;
        for (var i = 1; i < points.Length; i++)
        {
            if (t > points[i].Time) continue;
            var share = (t - points[i - 1].Time) / (points[i].Time - points[i - 1].Time);
            return double.Lerp(points[i - 1].Value, points[i].Value, share * share * (3 - 2 * share));
        }
        return points[^1].Value;
    };

    /// <summary>A pure tone that may glide.</summary>
    public static Wave Tone(double seconds, Func<double, double> frequency)
    {
        var phase = 0.0;
        return Wave.Make(seconds, t => Math.Sin(Math.Tau * (phase += frequency(t) / Wave.Rate)));
    }

    /// <summary>A struck bar of wood: the high partials die first.</summary>
    public static Wave Wood(double frequency, double ring)
    {
        var wood = Tone(ring * 6, _ => frequency).Times(Decay(ring));
        return wood.With(Tone(ring * 2, _ => frequency * 2.76).Times(Decay(ring / 3)), gain: 0.3)
            .With(Tone(ring, _ => frequency * 5.4).Times(Decay(ring / 7)), gain: 0.12);
    }

    /// <summary>An air bubble in water: its note climbs as it dies away.</summary>
    public static Wave Bubble(double frequency, double ring, double climb = 0.6) =>
        Tone(ring * 6, t => frequency * (1 + climb * t / ring / 2)).Times(Decay(ring, 0.004));

    /// <summary>Many tiny cracks at random, as paper or a carrot gives them.</summary>
    public static Wave Crackle(double seconds, double perSecond, int seed = 1)
    {
        var random = new Random(seed);
        return Wave.Make(seconds, _ => random.NextDouble() < perSecond / Wave.Rate ? random.NextDouble() * 2 - 1 : 0);
    }

    /// <summary>A small creature's voice: overtones of a pitch, shaped by a mouth.</summary>
    /// <param name="mouth">The two resonances that make a vowel, over time.</param>
    /// <param name="softness">How quickly overtones get weaker; 1 is bright, 2 soft.</param>
    public static Wave Voice(double seconds, Func<double, double> pitch, (Func<double, double> Low, Func<double, double> High) mouth, double softness = 1.6)
    {
        const int overtones = 14, step = 32;
        var (phase, count) = (0.0, 0);
        var (gains, targets) = (new double[overtones], new double[overtones]);
        return Wave.Make(seconds, t =>
        {
            var frequency = pitch(t);
            phase += frequency / Wave.Rate;
            if (count++ % step == 0)
                for (var i = 0; i < overtones; i++)
                    targets[i] = Math.Pow(i + 1, -softness) * Resonance((i + 1) * frequency, mouth.Low(t), mouth.High(t));
            var sum = 0.0;
            for (var i = 0; i < overtones; i++)
            {
                gains[i] += (targets[i] - gains[i]) / step;
                sum += gains[i] * Math.Sin(Math.Tau * phase * (i + 1));
            }
            return sum;
        });
    }

    private static double Resonance(double frequency, double low, double high)
    {
        if (frequency > 9000) return 0;
        return 0.08 + Peak(low, 0.3) + 0.7 * Peak(high, 0.2);

        double Peak(double center, double width) => 1 / (1 + Math.Pow((frequency - center) / (center * width), 2));
    }
}
