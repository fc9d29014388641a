namespace Vuro.ToolKit.AdvertisementService.Events;

/// <summary>All that happens to adverts, on the main thread.</summary>
public interface IAdvertisementEventsService : IRewardAdEvents, IBannerAdEvents, IInterstitialAdEvents
{
    /// <summary>Comes inside the call that begins to load.</summary>
    event Action<object, AdEventArgs>? OnStartLoadAd;
}

/// <summary>What can happen to a full-screen advert.</summary>
public interface IInterstitialAdEvents
{
    event EventHandler<AdEventArgs>? InterstitialAdClosed;
    event EventHandler<AdEventArgs>? InterstitialAdLoaded;
    event EventHandler<AdEventArgs>? InterstitialAdFailedToLoad;
    event EventHandler<AdEventArgs>? InterstitialAdOpening;
    event EventHandler<AdEventArgs>? InterstitialAdDidRecordImpression;
    event EventHandler<RevenueAdEventArgs>? InterstitialAdPaid;
    event EventHandler<AdEventArgs>? InterstitialAdClicked;
}

/// <summary>What can happen to an advert that rewards the one who watches it.</summary>
public interface IRewardAdEvents
{
    event EventHandler<AdEventArgs>? RewardAdClosed;
    event EventHandler<AdEventArgs>? RewardAdOpening;
    event EventHandler<AdEventArgs>? RewardAdLoaded;
    event EventHandler<AdEventArgs>? RewardAdFailedToLoad;
    event EventHandler<AdEventArgs>? RewardAdFailedToShow;
    event EventHandler<AdEventArgs>? RewardAdUserEarnedReward;
    event EventHandler<RevenueAdEventArgs>? RewardAdPaid;
    event EventHandler<AdEventArgs>? RewardAdDidRecordImpression;
    event EventHandler<AdEventArgs>? RewardAdClicked;
}

/// <summary>What can happen to a banner.</summary>
public interface IBannerAdEvents
{
    event EventHandler<AdEventArgs>? BannerAdLoaded;
    event EventHandler<AdEventArgs>? BannerAdFailedToLoad;
    event EventHandler<AdEventArgs>? BannerAdShowing;
    event EventHandler<AdEventArgs>? BannerAdHiding;
    event EventHandler<AdEventArgs>? BannerAdClicked;
    event EventHandler<RevenueAdEventArgs>? BannerAdPaid;
    event EventHandler<AdEventArgs>? AnalyticsBannerAdShowing;
    event EventHandler<RevenueAdEventArgs>? AnalyticsBannerAdPaid;
}
