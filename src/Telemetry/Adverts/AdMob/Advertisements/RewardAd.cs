using Vuro.ToolKit.AdvertisementService.EventHandlers;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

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
