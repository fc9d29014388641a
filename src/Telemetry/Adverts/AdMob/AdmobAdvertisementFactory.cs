using Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;
using Vuro.ToolKit.AdvertisementService.EventHandlers;
using Vuro.ToolKit.AdvertisementService.Services;

namespace Vuro.ToolKit.AdvertisementService.AdMob;

public sealed class AdmobAdvertisementFactory(
    IMobileAds mobileAds, IAdDisplayOptions displayOptions, IAdEventsHandler adEventsHandler, IBannerEventsHandler bannerEventsHandler,
    IInterstitialEventsHandler interstitialEventsHandler, IRewardEventsHandler rewardEventsHandler) : IAdvertisementFactory
{
    public IInterstitialAd CreateInterstitial(AdUnitId id) =>
        new InterstitialAd(id, mobileAds.CreateInterstitial(id.Id), adEventsHandler, interstitialEventsHandler);

    public IBannerAd CreateBanner(AdUnitId id) => new BannerAd(id, mobileAds, displayOptions, adEventsHandler, bannerEventsHandler);

    public IRewardAd CreateReward(AdUnitId id) => new RewardAd(id, mobileAds.CreateRewarded(id.Id), adEventsHandler, rewardEventsHandler);
}
