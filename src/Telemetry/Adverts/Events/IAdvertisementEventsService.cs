namespace Vuro.ToolKit.AdvertisementService.Events;

/// <summary>All that happens to adverts, on the main thread.</summary>
public interface IAdvertisementEventsService : IRewardAdEvents, IBannerAdEvents, IInterstitialAdEvents
{
    /// <summary>Comes inside the call that begins to load.</summary>
    event Action<object, AdEventArgs>? OnStartLoadAd;
}
