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
