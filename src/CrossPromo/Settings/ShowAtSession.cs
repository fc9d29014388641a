namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>From which launch on icons are shown, and whether only after a mini-game.</summary>
public sealed record ShowAtSession
{
    /// <summary>From the first launch on.</summary>
    public static ShowAtSession Default => new();

    public int Session { get; private set; } = 1;
    public bool Minigame { get; private set; }
}
