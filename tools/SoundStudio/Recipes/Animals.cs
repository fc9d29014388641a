using static Vuro.SoundStudio.Sources;

namespace Vuro.SoundStudio.Recipes;

/// <summary>Each animal can greet and be merry. All are small, round and close by.</summary>
internal static class Animals
{
    private static readonly (Func<double, double>, Func<double, double>) Squeaking = (_ => 1500, _ => 2800);

    /// <summary>Several short sounds, one after the other.</summary>
    private static Wave Row(double distance, params Wave[] sounds) =>
        sounds.Select((s, i) => (Sound: s, At: i * distance)).Aggregate(Wave.Make(0.01, _ => 0), (row, next) => row.With(next.Sound, next.At));

    private static Wave Squeak(double pitch, double seconds = 0.1) =>
        Voice(seconds, Line((0, pitch * 0.82), (seconds * 0.4, pitch), (seconds, pitch * 0.86)), Squeaking, 2.6).Times(Hump(seconds, 0.35));

    public static Wave HamsterHello() => Row(0.14, Squeak(1250), Squeak(1480, 0.13));

    public static Wave HamsterMerry() => Row(0.095, Squeak(1250, 0.07), Squeak(1400, 0.07), Squeak(1300, 0.07), Squeak(1480, 0.07), Squeak(1560, 0.12));

    public static Wave CatHello() =>
        Voice(0.6, Line((0, 430), (0.2, 620), (0.6, 440)), (Line((0, 350), (0.22, 900), (0.6, 420)), Line((0, 2500), (0.25, 1700), (0.6, 1000))), 0.9)
            .Times(Hump(0.6, 0.35));

    /// <summary>A purr: soft beats of breath, in and out.</summary>
    public static Wave CatMerry()
    {
        var breath = Noise(1.7, 91).Below(_ => 480).With(Tone(1.7, _ => 104), gain: 0.12).With(Tone(1.7, _ => 208), gain: 0.1);
        return breath.Times(t => Math.Pow(0.5 + 0.5 * Math.Sin(Math.Tau * (t < 0.85 ? 25 : 23) * t), 2) * (Hump(0.85)(t) + 0.8 * Hump(0.8)(t - 0.87)));
    }

    private static Wave Woof(double pitch) =>
        Voice(0.17, Line((0, pitch * 0.8), (0.05, pitch * 1.2), (0.17, pitch * 0.75)), (Line((0, 330), (0.06, 760), (0.17, 380)), Line((0, 800), (0.06, 1250), (0.17, 800))), 1.5)
            .Times(Hump(0.17, 0.3)).With(Noise(0.1, 95).Band(_ => 1100, 0.8).Times(Hump(0.1, 0.3)), gain: 0.12);

    public static Wave DogHello() => Row(0.26, Woof(310), Woof(340));

    /// <summary>Happy panting.</summary>
    public static Wave DogMerry() =>
        Row(0.17, [.. Enumerable.Range(0, 5).Select(i =>
            Noise(0.14, 96 + i).Band(_ => i % 2 == 0 ? 1250 : 850, 2).Times(Hump(0.14))
                .With(Voice(0.12, _ => 330, (_ => 700, _ => 1300), 1.9).Times(Hump(0.12)), gain: i % 2 == 0 ? 0.12 : 0))]);

    private static Wave Chirp(double from, double to, double seconds) =>
        Tone(seconds, Line((0, from), (seconds * 0.7, to), (seconds, to * 0.93))).Times(Hump(seconds, 0.4));

    public static Wave ParrotHello() => Row(0.15, Chirp(1250, 1850, 0.12), Chirp(1400, 2100, 0.17));

    /// <summary>A trill that climbs.</summary>
    public static Wave ParrotMerry() => Row(0.085, [.. Enumerable.Range(0, 6).Select(i => Chirp(1750 + i * 60, 1350 + i * 90, 0.075))]);

    public static Wave FishHello() => Row(0.12, Bubble(390, 0.035, 0.9), Bubble(520, 0.03, 0.9), Bubble(680, 0.028, 0.9));

    public static Wave FishMerry()
    {
        double[] bubbles = [430, 560, 480, 700, 590, 820, 640, 930];
        return Row(0.075, [.. bubbles.Select(f => Bubble(f, 0.024, 0.9))]);
    }

    private static Wave Hum(double seconds, Func<double, double> pitch) =>
        Voice(seconds, pitch, (_ => 340, _ => 850), 2).Times(Hump(seconds, 0.35));

    public static Wave TurtleHello() => Hum(0.62, Line((0, 205), (0.25, 185), (0.62, 262)));

    public static Wave TurtleMerry() =>
        Row(0.23, Hum(0.2, Line((0, 250), (0.2, 215))), Hum(0.2, Line((0, 235), (0.2, 200))), Hum(0.26, Line((0, 220), (0.26, 180))));

    /// <summary>Each ring of the body has its note.</summary>
    public static Wave CaterpillarHello() => Row(0.08, Wood(523, 0.05), Wood(587, 0.05), Wood(698, 0.05), Wood(880, 0.07));

    public static Wave CaterpillarMerry() =>
        Row(0.085, Wood(880, 0.04), Wood(698, 0.04), Wood(880, 0.04), Wood(784, 0.04), Wood(1047, 0.07));
}
