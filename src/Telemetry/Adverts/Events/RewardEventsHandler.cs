namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by an advert that rewards the one who watches it what happens to it, on any thread.</summary>
public interface IRewardEventsHandler : IRewardAdEvents
{
    void HandleRewardedAdClosed(object sender, AdEventArgs args);
    void HandleRewardedAdOpening(object sender, AdEventArgs args);
    void HandleRewardedAdLoaded(object sender, AdEventArgs args);
    void HandleRewardedAdFailedToLoad(object sender, AdEventArgs args);
    void HandleRewardedAdFailedToShow(object sender, AdEventArgs args);
    void HandleUserEarnedReward(object sender, AdEventArgs args);
    void HandleRewardedAdPaid(object sender, RevenueAdEventArgs args);
    void HandleRewardedAdDidRecordImpression(object sender, AdEventArgs args);
    void HandleRewardedAdClicked(object sender, AdEventArgs args);
}

/// <summary>Logs each event and raises it at once, on the caller's thread.</summary>
public sealed class RewardEventsHandler : IRewardEventsHandler
{
    private readonly ILog logger = LogFactory.CreateFor<RewardEventsHandler>(AdKeys.LogTag);

    public event EventHandler<AdEventArgs>? RewardAdClosed;
    public event EventHandler<AdEventArgs>? RewardAdOpening;
    public event EventHandler<AdEventArgs>? RewardAdLoaded;
    public event EventHandler<AdEventArgs>? RewardAdFailedToLoad;
    public event EventHandler<AdEventArgs>? RewardAdFailedToShow;
    public event EventHandler<AdEventArgs>? RewardAdUserEarnedReward;
    public event EventHandler<RevenueAdEventArgs>? RewardAdPaid;
    public event EventHandler<AdEventArgs>? RewardAdDidRecordImpression;
    public event EventHandler<AdEventArgs>? RewardAdClicked;

    public void HandleRewardedAdClosed(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdClosed", args.NetworkName);
        RewardAdClosed.Raise(sender, args);
    }

    public void HandleRewardedAdOpening(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdOpening", args.NetworkName);
        RewardAdOpening.Raise(sender, args);
    }

    public void HandleRewardedAdLoaded(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdLoaded", args.NetworkName);
        RewardAdLoaded.Raise(sender, args);
    }

    public void HandleRewardedAdFailedToLoad(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd: AdFailedToLoad, because {1}", args.NetworkName, args.Message);
        RewardAdFailedToLoad.Raise(sender, args);
    }

    public void HandleRewardedAdFailedToShow(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdFailedToShow, because {1}", args.NetworkName, args.Message);
        RewardAdFailedToShow.Raise(sender, args);
    }

    public void HandleUserEarnedReward(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdRewarded", args.NetworkName);
        RewardAdUserEarnedReward.Raise(sender, args);
    }

    public void HandleRewardedAdPaid(object sender, RevenueAdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdPaid", args.NetworkName);
        RewardAdPaid.Raise(sender, args);
    }

    public void HandleRewardedAdDidRecordImpression(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : DidRecordImpression", args.NetworkName);
        RewardAdDidRecordImpression.Raise(sender, args);
    }

    public void HandleRewardedAdClicked(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] RewardAd : AdClicked", args.NetworkName);
        RewardAdClicked.Raise(sender, args);
    }
}
