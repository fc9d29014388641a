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

/// <summary>What all adverts have to keep to.</summary>
public sealed record RequestConfiguration(
    IReadOnlyList<string> TestDeviceIds, AgeTag ChildDirected, AgeTag UnderAgeOfConsent, string MaxAdContentRating);

public enum AgeTag { Unspecified = -1, False = 0, True = 1 }

public sealed record AdapterStatus(AdapterState State, string Description, int Latency);

public enum AdapterState { NotReady = 0, Ready = 1 }

/// <param name="Width">For adaptive banners, whose height the SDK chooses; -1 is the whole screen.</param>
public readonly record struct AdSize(BannerAdSize Type, int Width = 0);

/// <summary>What the SDK's adverts have in common. Each load ends with one of the first two events.</summary>
public interface IAdView
{
    event Action? AdLoaded;
    event Action<LoadError>? AdFailedToLoad;
    event Action? AdOpening;
    event Action<AdValue>? AdPaid;

    /// <summary>Who delivered the advert.</summary>
    string MediationAdapterClassName { get; }

    void Load(AdRequest request);
    void Show();
    void Destroy();
}

/// <summary>Covers the game until the user closes it.</summary>
public interface IFullScreenView : IAdView
{
    event Action? AdClosed;
    event Action? AdDidRecordImpression;

    /// <summary>Comes with the reason, in place of all other events of a showing.</summary>
    event Action<string>? AdFailedToShow;

    event Action? UserEarnedReward;
}

/// <summary>Loads anew by itself from time to time.</summary>
public interface IBannerView : IAdView
{
    float HeightInPixels { get; }
    float WidthInPixels { get; }
    void Hide();
    void SetPosition(BannerPosition position);
    void SetPosition(int x, int y);
}

public sealed record AdRequest(IReadOnlyDictionary<string, string> Extras);

public sealed record LoadError(string Text, string ResponseInfo);

/// <param name="Value">In millionths of the currency.</param>
public sealed record AdValue(long Value, string CurrencyCode, AdValuePrecision Precision);

public enum AdValuePrecision { Unknown = 0, Estimated = 1, PublisherProvided = 2, Precise = 3 }
