namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Which animations of an icon or banner play, and the pauses between them in seconds.</summary>
public sealed record PromoAnimationSettings
{
    public bool useIntro;

    /// <summary>Between the intro and the first run of the background.</summary>
    public FloatInterval switchDelay;

    public bool useBckg;

    /// <summary>Between the runs of the background.</summary>
    public FloatInterval bckgDelay;

    public bool disabled => !useIntro && !useBckg;
    public bool useSwitchDelay => useIntro && useBckg && switchDelay.max > 0;
    public bool useBckgDelay => bckgDelay.max > 0;
}

/// <summary>Two numbers and everything between them, in either order.</summary>
public readonly struct FloatInterval(float a, float b)
{
    public FloatInterval(float value) : this(value, value) { }

    public float min { get; } = Math.Min(a, b);
    public float max { get; } = Math.Max(a, b);

    public float GetRandomValue() => min + (max - min) * Host.Random.NextSingle();

    public override string ToString() => FormattableString.Invariant($"[{min}, {max}]");
}
