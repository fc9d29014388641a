namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <summary>Covers the game until the user closes it.</summary>
public interface IFullScreenView : IAdView
{
    event Action? AdClosed;
    event Action? AdDidRecordImpression;

    /// <summary>Comes with the reason, in place of all other events of a showing.</summary>
    event Action<string>? AdFailedToShow;

    event Action? UserEarnedReward;
}
