namespace Vuro.ToolKit.AdvertisementService.Services;

/// <summary>Makes adverts, not yet loaded. They belong to the caller.</summary>
public interface IAdvertisementFactory
{
    IInterstitialAd CreateInterstitial(AdUnitId id);
    IBannerAd CreateBanner(AdUnitId id);
    IRewardAd CreateReward(AdUnitId id);
}
