using Vuro.ToolKit.AdvertisementService.EventHandlers;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>An advert that covers the game for a while.</summary>
public abstract class FullScreenAd : MobileAd
{
    private protected readonly IFullScreenView View;

    private protected FullScreenAd(AdUnitId id, IFullScreenView view, IAdEventsHandler adEventsHandler) : base(id, view, adEventsHandler)
    {
        View = view;
        view.AdClosed += OnClosed;
        view.AdFailedToShow += OnFailedToShow;
        view.AdDidRecordImpression += OnImpression;
        view.UserEarnedReward += OnReward;
    }

    private protected override void LetGo()
    {
        View.AdClosed -= OnClosed;
        View.AdFailedToShow -= OnFailedToShow;
        View.AdDidRecordImpression -= OnImpression;
        View.UserEarnedReward -= OnReward;
    }

    private protected abstract void OnClosed();
    private protected abstract void OnFailedToShow(string reason);
    private protected abstract void OnImpression();
    private protected virtual void OnReward() { }
}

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

/// <summary>Stays loaded after it was closed.</summary>
public sealed class RewardAd(AdUnitId id, IFullScreenView view, IAdEventsHandler adEventsHandler, IRewardEventsHandler rewardEventsHandler)
    : FullScreenAd(id, view, adEventsHandler), IRewardAd
{
    private readonly ILog log = LogFactory.CreateFor<RewardAd>(AdKeys.LogTag);

    private protected override void OnLoaded()
    {
        AdEntityState = AdEntityState.Loaded;
        rewardEventsHandler.HandleRewardedAdLoaded(this, CreateAdEventArg());
    }

    private protected override void OnOpening() => rewardEventsHandler.HandleRewardedAdOpening(this, CreateAdEventArg());
    private protected override void OnClosed() => rewardEventsHandler.HandleRewardedAdClosed(this, CreateAdEventArg());
    private protected override void OnFailedToShow(string reason) => rewardEventsHandler.HandleRewardedAdFailedToShow(this, CreateAdEventArg(reason));
    private protected override void OnImpression() => rewardEventsHandler.HandleRewardedAdDidRecordImpression(this, CreateAdEventArg());
    private protected override void OnReward() => rewardEventsHandler.HandleUserEarnedReward(this, CreateAdEventArg());
    private protected override void ReportFailedToLoad(AdEventArgs args) => rewardEventsHandler.HandleRewardedAdFailedToLoad(this, args);
    private protected override void ReportPaid(RevenueAdEventArgs args) => rewardEventsHandler.HandleRewardedAdPaid(this, args);

    private protected override void LetGo()
    {
        base.LetGo();
        log.Debug("destroy reward {0}", UniqueId);
    }
}
