namespace Vuro.ToolKit.AdvertisementService.Events;

/// <summary>What can happen to an advert that rewards the one who watches it.</summary>
public interface IRewardAdEvents
{
    event EventHandler<AdEventArgs>? RewardAdClosed;
    event EventHandler<AdEventArgs>? RewardAdOpening;
    event EventHandler<AdEventArgs>? RewardAdLoaded;
    event EventHandler<AdEventArgs>? RewardAdFailedToLoad;
    event EventHandler<AdEventArgs>? RewardAdFailedToShow;
    event EventHandler<AdEventArgs>? RewardAdUserEarnedReward;
    event EventHandler<RevenueAdEventArgs>? RewardAdPaid;
    event EventHandler<AdEventArgs>? RewardAdDidRecordImpression;
    event EventHandler<AdEventArgs>? RewardAdClicked;
}
