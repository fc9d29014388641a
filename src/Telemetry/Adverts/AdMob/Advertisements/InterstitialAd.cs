using Vuro.ToolKit.AdvertisementService.EventHandlers;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>Ends with its one showing, and says so once however that went: the game waits for it.</summary>
public sealed class InterstitialAd : FullScreenAd, IInterstitialAd
{
    private readonly ILog log = LogFactory.CreateFor<InterstitialAd>(AdKeys.LogTag);
    private readonly IInterstitialEventsHandler handler;

    public InterstitialAd(AdUnitId id, IFullScreenView view, IAdEventsHandler adEventsHandler, IInterstitialEventsHandler interstitialEventsHandler)
        : base(id, view, adEventsHandler)
    {
        handler = interstitialEventsHandler;
        log.Debug("create interstitial {0} hash {1}", UniqueId, view.GetHashCode());
    }

    private protected override void OnLoaded()
    {
        AdEntityState = AdEntityState.Loaded;
        handler.HandleInterstitialAdLoaded(this, CreateAdEventArg());
    }

    private protected override void OnClosed()
    {
        handler.HandleInterstitialAdClosed(this, CreateAdEventArg());
        Destroy();
    }

    private protected override void OnFailedToShow(string reason)
    {
        log.Error("interstitial {0} cannot be shown: {1}", UniqueId, reason);
        OnClosed();
    }

    private protected override void OnOpening() => handler.HandleInterstitialAdOpening(this, CreateAdEventArg());
    private protected override void OnImpression() => handler.HandleInterstitialAdDidRecordImpression(this, CreateAdEventArg());
    private protected override void ReportFailedToLoad(AdEventArgs args) => handler.HandleInterstitialAdFailedToLoad(this, args);
    private protected override void ReportPaid(RevenueAdEventArgs args) => handler.HandleInterstitialAdPaid(this, args);

    private protected override void LetGo()
    {
        base.LetGo();
        log.Debug("destroy interstitial {0} hash {1}", UniqueId, View.GetHashCode());
    }
}
