namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>From which launch on icons are shown, and whether only after a mini-game.</summary>
public sealed record ShowAtSession
{
    public int Session { get; private set; } = 1;
    public bool Minigame { get; private set; }
}
