namespace Vuro.ToolKit.AdvertisementService.Events;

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
