using Vuro.ToolKit.AdvertisementService.AdMob.Sdk;
using Vuro.ToolKit.AdvertisementService.EventHandlers;
using Vuro.ToolKit.AdvertisementService.Events;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.AdvertisementService.Models.Remotes;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>Stays loaded after it was closed.</summary>
public sealed class RewardAd : MobileAd, IRewardAd
{
    private readonly ILog log = LogFactory.CreateFor<RewardAd>(AdKeys.LogTag);
    private readonly IFullScreenView rewardAd;
    private readonly IRewardEventsHandler rewardEventsHandler;

    public RewardAd(AdUnitId id, IFullScreenView rewardAd, IAdEventsHandler adEventsHandler, IRewardEventsHandler rewardEventsHandler)
        : base(id, rewardAd, adEventsHandler)
    {
        this.rewardAd = rewardAd;
        this.rewardEventsHandler = rewardEventsHandler;
        rewardAd.AdClosed += OnClosed;
        rewardAd.AdFailedToShow += OnFailedToShow;
        rewardAd.AdDidRecordImpression += OnImpression;
        rewardAd.UserEarnedReward += OnReward;
    }

    private protected override void OnLoaded()
    {
        AdEntityState = AdEntityState.Loaded;
        rewardEventsHandler.HandleRewardedAdLoaded(this, CreateAdEventArg());
    }

    private protected override void OnOpening() => rewardEventsHandler.HandleRewardedAdOpening(this, CreateAdEventArg());

    private protected override void ReportFailedToLoad(AdEventArgs args) => rewardEventsHandler.HandleRewardedAdFailedToLoad(this, args);

    private protected override void ReportPaid(RevenueAdEventArgs args) => rewardEventsHandler.HandleRewardedAdPaid(this, args);

    private protected override void LetGo()
    {
        rewardAd.AdClosed -= OnClosed;
        rewardAd.AdFailedToShow -= OnFailedToShow;
        rewardAd.AdDidRecordImpression -= OnImpression;
        rewardAd.UserEarnedReward -= OnReward;
        log.Debug("destroy reward {0}", UniqueId);
    }

    private void OnClosed() => rewardEventsHandler.HandleRewardedAdClosed(this, CreateAdEventArg());

    private void OnFailedToShow(string reason) => rewardEventsHandler.HandleRewardedAdFailedToShow(this, CreateAdEventArg(reason));

    private void OnImpression() => rewardEventsHandler.HandleRewardedAdDidRecordImpression(this, CreateAdEventArg());

    private void OnReward() => rewardEventsHandler.HandleUserEarnedReward(this, CreateAdEventArg());
}
