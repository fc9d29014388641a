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
