namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>Loads adverts ahead of time and shows them.</summary>
public interface IAdService
{
    AdSizeType BannerSize { get; set; }
    BannerPosition BannerPosition { get; set; }

    /// <summary>Whether there is one to show at once; if not, one is loaded.</summary>
    bool IsReadyAd(AdType adType);

    /// <summary>False when there was none to show. A banner then shows as soon as it has loaded.</summary>
    bool ShowAd(AdType adType);

    void HideBanner();

    /// <summary>-1 until a banner was loaded once, in this run or an earlier one.</summary>
    float GetBannerHeightInPixels();

    /// <summary>-1 until a banner was loaded once, in this run or an earlier one.</summary>
    float GetBannerWidthInPixels();

    void OnApplicationPause(bool paused);
}

public interface IAdServiceStatus
{
    /// <summary>Whether this program has adverts at all.</summary>
    bool IsEnabled { get; }
}
