using Vuro.ToolKit.AdvertisementService.EventHandlers;
using Vuro.ToolKit.AdvertisementService.Events;

namespace Vuro.ToolKit.AdvertisementService.Fakes;

/// <summary>Takes everybody's subscriptions and never tells anything.</summary>
public sealed class FakeAdEventsHandler : IAdEventsHandler, IAdvertisementEventsService
{
    public event Action<object, AdEventArgs>? OnStartLoadAd { add { } remove { } }

    public event EventHandler<AdEventArgs>? BannerAdLoaded { add { } remove { } }
    public event EventHandler<AdEventArgs>? BannerAdFailedToLoad { add { } remove { } }
    public event EventHandler<AdEventArgs>? BannerAdShowing { add { } remove { } }
    public event EventHandler<AdEventArgs>? BannerAdHiding { add { } remove { } }
    public event EventHandler<AdEventArgs>? BannerAdClicked { add { } remove { } }
    public event EventHandler<RevenueAdEventArgs>? BannerAdPaid { add { } remove { } }
    public event EventHandler<AdEventArgs>? AnalyticsBannerAdShowing { add { } remove { } }
    public event EventHandler<RevenueAdEventArgs>? AnalyticsBannerAdPaid { add { } remove { } }

    public event EventHandler<AdEventArgs>? InterstitialAdClosed { add { } remove { } }
    public event EventHandler<AdEventArgs>? InterstitialAdLoaded { add { } remove { } }
    public event EventHandler<AdEventArgs>? InterstitialAdFailedToLoad { add { } remove { } }
    public event EventHandler<AdEventArgs>? InterstitialAdOpening { add { } remove { } }
    public event EventHandler<AdEventArgs>? InterstitialAdDidRecordImpression { add { } remove { } }
    public event EventHandler<RevenueAdEventArgs>? InterstitialAdPaid { add { } remove { } }
    public event EventHandler<AdEventArgs>? InterstitialAdClicked { add { } remove { } }

    public event EventHandler<AdEventArgs>? RewardAdClosed { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdOpening { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdLoaded { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdFailedToLoad { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdFailedToShow { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdUserEarnedReward { add { } remove { } }
    public event EventHandler<RevenueAdEventArgs>? RewardAdPaid { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdDidRecordImpression { add { } remove { } }
    public event EventHandler<AdEventArgs>? RewardAdClicked { add { } remove { } }

    public void OnStartLoad(object sender, AdEventArgs args) { }
}
