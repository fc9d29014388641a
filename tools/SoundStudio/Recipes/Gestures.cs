using static Vuro.SoundStudio.Sources;

namespace Vuro.SoundStudio.Recipes;

/// <summary>What any animal may do, whatever its voice.</summary>
internal static class Gestures
{
    /// <summary>A felt foot on paper.</summary>
    /// <param name="isRight">The two feet differ a little.</param>
    public static Wave Step(bool isRight) =>
        Tone(0.14, Line((0, isRight ? 215 : 190), (0.06, 110))).Times(Decay(0.022, 0.003))
            .With(Noise(0.09, isRight ? 61 : 62).Band(_ => isRight ? 980 : 860, 0.8).Times(Decay(0.012, 0.003)), gain: 0.45);

    /// <summary>"Ooh!"</summary>
    public static Wave Surprise() =>
        Voice(0.42, Line((0, 370), (0.16, 640), (0.42, 560)), (Line((0, 380), (0.2, 620)), _ => 1000), 1.8).Times(Hump(0.42, 0.35));

    public static Wave Giggle()
    {
        var giggle = Wave.Make(0.75, _ => 0);
        double[] pitches = [610, 690, 640, 720, 600, 540];
        for (var i = 0; i < pitches.Length; i++)
        {
            var pitch = pitches[i];
            giggle = giggle.With(Voice(0.09, Line((0, pitch * 1.12), (0.09, pitch * 0.94)), (_ => 560, _ => 2100), 1.7).Times(Hump(0.09, 0.35)),
                i * 0.112, 1 - i * 0.1);
        }
        return giggle;
    }

    /// <summary>Two eyelids, hardly there.</summary>
    public static Wave Blink() => Bubble(950, 0.009, 0.5).With(Bubble(1180, 0.009, 0.5), 0.07, 0.7);

    /// <summary>A spring with something soft on it.</summary>
    public static Wave Boing() =>
        Voice(1.1, t => 150 + 70 * Math.Min(t / 0.5, 1) + 26 * Math.Exp(-t * 4) * Math.Sin(Math.Tau * 11 * t),
            (t => 520 + 260 * Math.Exp(-t * 2.5) * Math.Sin(Math.Tau * 11 * t), t => 1500 + 500 * Math.Sin(Math.Tau * 11 * t)), 1.3).Times(Decay(0.2, 0.005));

    /// <summary>Three bites and a swallow.</summary>
    public static Wave Munch()
    {
        var munch = Wave.Make(0.9, _ => 0);
        for (var i = 0; i < 3; i++)
            munch = munch.With(Crackle(0.13, 700, 71 + i).Band(_ => 1700 - 150 * i, 0.8).Times(Decay(0.035, 0.006)), i * 0.22, 2.2)
                .With(Voice(0.12, Line((0, 250), (0.12, 205)), (Line((0, 300), (0.05, 620), (0.12, 300)), _ => 1100), 2).Times(Hump(0.12)), i * 0.22 + 0.03, 0.5);
        return munch.With(Bubble(240, 0.04, -0.5), 0.72, 0.7);
    }

    /// <summary>Small wheels over the gaps between wooden boards.</summary>
    public static Wave Roll()
    {
        var roll = Noise(1.5, 81).Band(_ => 330, 1.2).Times(t => 0.35 * Hump(1.5, 0.4)(t));
        for (var i = 0; i < 5; i++) roll = roll.With(Wood(360 + i % 2 * 40, 0.014), 0.18 + i * 0.24, 0.3).With(Wood(330 + i % 2 * 40, 0.014), 0.25 + i * 0.24, 0.2);
        return roll;
    }
}
