namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by every advert when it begins to load.</summary>
public interface IAdEventsHandler
{
    void OnStartLoad(object sender, AdEventArgs args);
}

/// <summary>Raises the events of all adverts again in the next frame, on the main thread.</summary>
public sealed class AdEventsHandler : IAdEventsHandler, IAdvertisementEventsService
{
    public AdEventsHandler(IInterstitialEventsHandler interstitialEvents, IRewardEventsHandler rewardEvents, IBannerEventsHandler bannerEvents)
    {
        interstitialEvents.InterstitialAdClosed += (sender, args) => InterstitialAdClosed.SafeInvokeOnMainThread(sender, args);
        interstitialEvents.InterstitialAdLoaded += (sender, args) => InterstitialAdLoaded.SafeInvokeOnMainThread(sender, args);
        interstitialEvents.InterstitialAdFailedToLoad += (sender, args) => InterstitialAdFailedToLoad.SafeInvokeOnMainThread(sender, args);
        interstitialEvents.InterstitialAdOpening += (sender, args) => InterstitialAdOpening.SafeInvokeOnMainThread(sender, args);
        interstitialEvents.InterstitialAdDidRecordImpression += (sender, args) => InterstitialAdDidRecordImpression.SafeInvokeOnMainThread(sender, args);
        interstitialEvents.InterstitialAdPaid += (sender, args) => InterstitialAdPaid.SafeInvokeOnMainThread(sender, args);
        interstitialEvents.InterstitialAdClicked += (sender, args) => InterstitialAdClicked.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdClosed += (sender, args) => RewardAdClosed.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdOpening += (sender, args) => RewardAdOpening.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdLoaded += (sender, args) => RewardAdLoaded.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdFailedToLoad += (sender, args) => RewardAdFailedToLoad.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdFailedToShow += (sender, args) => RewardAdFailedToShow.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdUserEarnedReward += (sender, args) => RewardAdUserEarnedReward.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdPaid += (sender, args) => RewardAdPaid.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdDidRecordImpression += (sender, args) => RewardAdDidRecordImpression.SafeInvokeOnMainThread(sender, args);
        rewardEvents.RewardAdClicked += (sender, args) => RewardAdClicked.SafeInvokeOnMainThread(sender, args);
        bannerEvents.BannerAdLoaded += (sender, args) => BannerAdLoaded.SafeInvokeOnMainThread(sender, args);
        bannerEvents.BannerAdFailedToLoad += (sender, args) => BannerAdFailedToLoad.SafeInvokeOnMainThread(sender, args);
        bannerEvents.BannerAdShowing += (sender, args) => BannerAdShowing.SafeInvokeOnMainThread(sender, args);
        bannerEvents.BannerAdHiding += (sender, args) => BannerAdHiding.SafeInvokeOnMainThread(sender, args);
        bannerEvents.BannerAdClicked += (sender, args) => BannerAdClicked.SafeInvokeOnMainThread(sender, args);
        bannerEvents.BannerAdPaid += (sender, args) => BannerAdPaid.SafeInvokeOnMainThread(sender, args);
    }

    public event Action<object, AdEventArgs>? OnStartLoadAd;

    public event EventHandler<AdEventArgs>? BannerAdLoaded;
    public event EventHandler<AdEventArgs>? BannerAdFailedToLoad;
    public event EventHandler<AdEventArgs>? BannerAdShowing;
    public event EventHandler<AdEventArgs>? BannerAdHiding;
    public event EventHandler<AdEventArgs>? BannerAdClicked;
    public event EventHandler<RevenueAdEventArgs>? BannerAdPaid;

    public event EventHandler<AdEventArgs>? InterstitialAdClosed;
    public event EventHandler<AdEventArgs>? InterstitialAdLoaded;
    public event EventHandler<AdEventArgs>? InterstitialAdFailedToLoad;
    public event EventHandler<AdEventArgs>? InterstitialAdOpening;
    public event EventHandler<AdEventArgs>? InterstitialAdDidRecordImpression;
    public event EventHandler<RevenueAdEventArgs>? InterstitialAdPaid;
    public event EventHandler<AdEventArgs>? InterstitialAdClicked;

    public event EventHandler<AdEventArgs>? RewardAdClosed;
    public event EventHandler<AdEventArgs>? RewardAdOpening;
    public event EventHandler<AdEventArgs>? RewardAdLoaded;
    public event EventHandler<AdEventArgs>? RewardAdFailedToLoad;
    public event EventHandler<AdEventArgs>? RewardAdFailedToShow;
    public event EventHandler<AdEventArgs>? RewardAdUserEarnedReward;
    public event EventHandler<RevenueAdEventArgs>? RewardAdPaid;
    public event EventHandler<AdEventArgs>? RewardAdDidRecordImpression;
    public event EventHandler<AdEventArgs>? RewardAdClicked;

    /// <summary>Those for analytics stay with the banners' own handler.</summary>
    public event EventHandler<AdEventArgs>? AnalyticsBannerAdShowing { add { } remove { } }
    public event EventHandler<RevenueAdEventArgs>? AnalyticsBannerAdPaid { add { } remove { } }

    public void OnStartLoad(object sender, AdEventArgs args) => OnStartLoadAd.Raise(sender, args);
}
