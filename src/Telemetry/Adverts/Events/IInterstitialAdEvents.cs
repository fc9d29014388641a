namespace Vuro.ToolKit.AdvertisementService.Events;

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
