namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by a full-screen advert what happens to it, on any thread.</summary>
public interface IInterstitialEventsHandler : IInterstitialAdEvents
{
    void HandleInterstitialAdClosed(object sender, AdEventArgs args);
    void HandleInterstitialAdLoaded(object sender, AdEventArgs args);
    void HandleInterstitialAdFailedToLoad(object sender, AdEventArgs args);
    void HandleInterstitialAdOpening(object sender, AdEventArgs args);
    void HandleInterstitialAdDidRecordImpression(object sender, AdEventArgs args);
    void HandleInterstitialAdPaid(object sender, RevenueAdEventArgs args);
    void HandleInterstitialAdClicked(object sender, AdEventArgs args);
}
