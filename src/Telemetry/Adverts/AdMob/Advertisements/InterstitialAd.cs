using Vuro.ToolKit.AdvertisementService.AdMob.Sdk;
using Vuro.ToolKit.AdvertisementService.EventHandlers;
using Vuro.ToolKit.AdvertisementService.Events;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.AdvertisementService.Models.Remotes;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>Ends with its one showing, and says so once however that went: the game waits for it.</summary>
public sealed class InterstitialAd : MobileAd, IInterstitialAd
{
    private readonly ILog log = LogFactory.CreateFor<InterstitialAd>(AdKeys.LogTag);
    private readonly IFullScreenView interstitial;
    private readonly IInterstitialEventsHandler interstitialEventsHandler;

    public InterstitialAd(AdUnitId id, IFullScreenView interstitial, IAdEventsHandler adEventsHandler, IInterstitialEventsHandler interstitialEventsHandler)
        : base(id, interstitial, adEventsHandler)
    {
        this.interstitial = interstitial;
        this.interstitialEventsHandler = interstitialEventsHandler;
        interstitial.AdClosed += OnClosed;
        interstitial.AdFailedToShow += OnFailedToShow;
        interstitial.AdDidRecordImpression += OnImpression;
        log.Debug("create interstitial {0} hash {1}", UniqueId, interstitial.GetHashCode());
    }

    private protected override void OnLoaded()
    {
        AdEntityState = AdEntityState.Loaded;
        interstitialEventsHandler.HandleInterstitialAdLoaded(this, CreateAdEventArg());
    }

    private protected override void OnOpening() => interstitialEventsHandler.HandleInterstitialAdOpening(this, CreateAdEventArg());

    private protected override void ReportFailedToLoad(AdEventArgs args) => interstitialEventsHandler.HandleInterstitialAdFailedToLoad(this, args);

    private protected override void ReportPaid(RevenueAdEventArgs args) => interstitialEventsHandler.HandleInterstitialAdPaid(this, args);

    private protected override void LetGo()
    {
        interstitial.AdClosed -= OnClosed;
        interstitial.AdFailedToShow -= OnFailedToShow;
        interstitial.AdDidRecordImpression -= OnImpression;
        log.Debug("destroy interstitial {0} hash {1}", UniqueId, interstitial.GetHashCode());
    }

    private void OnClosed()
    {
        interstitialEventsHandler.HandleInterstitialAdClosed(this, CreateAdEventArg());
        Destroy();
    }

    private void OnFailedToShow(string reason)
    {
        log.Error("interstitial {0} cannot be shown: {1}", UniqueId, reason);
        OnClosed();
    }

    private void OnImpression() => interstitialEventsHandler.HandleInterstitialAdDidRecordImpression(this, CreateAdEventArg());
}
