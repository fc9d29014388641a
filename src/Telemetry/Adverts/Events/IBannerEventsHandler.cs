namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by a banner what happens to it, on any thread.</summary>
public interface IBannerEventsHandler : IBannerAdEvents
{
    void HandleBannerAdLoaded(object sender, AdEventArgs args);
    void HandleBannerAdFailedToLoad(object sender, AdEventArgs args);
    void HandleBannerAdShowing(object sender, AdEventArgs args);
    void HandleBannerAdHiding(object sender, AdEventArgs args);
    void HandleBannerAdClicked(object sender, AdEventArgs args);
    void HandleBannerAdPaid(object sender, RevenueAdEventArgs args);
    void SendBannerAdShowingAnalytics(object sender, AdEventArgs args);
    void SendBannerAdPaidAnalytics(object sender, RevenueAdEventArgs args);
}
