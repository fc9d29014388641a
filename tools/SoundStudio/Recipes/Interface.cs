using static Vuro.SoundStudio.Sources;

namespace Vuro.SoundStudio.Recipes;

/// <summary>Buttons and paper: the things on the desk.</summary>
internal static class Interface
{
    /// <summary>A wooden brick put down on paper.</summary>
    public static Wave Press() =>
        Wood(590, 0.022).With(Noise(0.05).Band(_ => 2400, 0.8).Times(Decay(0.006)), gain: 0.35);

    /// <summary>The brick lifted: shorter and a little higher.</summary>
    public static Wave Release() =>
        Wood(790, 0.014).With(Noise(0.04, 2).Band(_ => 3000, 0.8).Times(Decay(0.005)), gain: 0.25);

    public static Wave Pop() => Bubble(420, 0.028, climb: 1.6);

    /// <summary>A page turns through the air and lands.</summary>
    public static Wave Page() =>
        Noise(0.5).Band(Line((0, 800), (0.22, 2500), (0.5, 900)), 0.9).Times(Hump(0.5, 0.45))
            .With(Crackle(0.4, 140, 3).Band(_ => 2200, 1.2).Times(Hump(0.4, 0.5)), 0.05, 3)
            .With(Noise(0.12, 4).Below(_ => 700).Times(Decay(0.02, 0.004)), 0.4, 0.9);

    /// <summary>Something small flies past.</summary>
    public static Wave Whoosh() =>
        Noise(0.45).Band(Line((0, 350), (0.2, 1300), (0.45, 450)), 1.4).Times(Hump(0.45, 0.45));

    /// <summary>Paper under curious paws.</summary>
    public static Wave Rustle() =>
        Crackle(0.8, 170, 5).Band(Line((0, 1500), (0.3, 2600), (0.8, 1700)), 0.8)
            .Times(t => Hump(0.34)(t) + 0.8 * Hump(0.4)(t - 0.38));

    /// <summary>Pencils hop in their jar, and settle.</summary>
    public static Wave Rattle()
    {
        var rattle = Wood(540, 0.02);
        foreach (var (time, pitch, gain) in new[] { (0.05, 710, 0.7), (0.17, 620, 0.8), (0.21, 830, 0.5), (0.3, 660, 0.5), (0.37, 780, 0.3), (0.42, 600, 0.25) })
            rattle = rattle.With(Wood(pitch, 0.016), time, gain);
        return rattle;
    }
}
