namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <summary>What this program asks of the Google Mobile Ads SDK. All that it tells may come on a thread of its own.</summary>
public interface IMobileAds
{
    /// <summary>Holds for all that is asked for later.</summary>
    void SetRequestConfiguration(RequestConfiguration configuration);

    /// <param name="completed">Gets the state of each supplier behind the SDK, by its name.</param>
    void Initialize(Action<IReadOnlyDictionary<string, AdapterStatus>> completed);

    /// <summary>It has adverts for any place, and not only for those that the maker has registered.</summary>
    bool TakesAnyUnit => false;

    IBannerView CreateBanner(string unitId, AdSize size, BannerPosition position);
    IFullScreenView CreateInterstitial(string unitId);
    IFullScreenView CreateRewarded(string unitId);
}
