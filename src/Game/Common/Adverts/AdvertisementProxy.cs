using Vuro.ToolKit.AdvertisementService;
using Vuro.ToolKit.AdvertisementService.Enums;
using Vuro.ToolKit.AdvertisementService.Events;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Game;

/// <summary>Adverts of the toolkit's service.</summary>
public sealed class AdvertisementProxy : IAdProxy
{
    /// <summary>What a banner takes of the screen's height before the first one has shown its own.</summary>
    private const float UsualBannerShare = 0.15f;

    private readonly ILog log = LogFactory.CreateFor<AdvertisementProxy>(AdKeys.LogTag);
    private readonly IAdService adService;
    private readonly ICommonAdSettings adSettings;
    private readonly IAdServiceStatus adServiceStatus;

    public AdvertisementProxy(IAdService adService, ICommonAdSettings adSettings, IAdServiceStatus adServiceStatus, IAdvertisementEventsService adEventService)
    {
        this.adService = adService;
        this.adSettings = adSettings;
        this.adServiceStatus = adServiceStatus;
        AdEventService = adEventService;
        adEventService.InterstitialAdClosed += (sender, args) => InterstitialClosed.Raise(sender, args);
    }

    public event EventHandler? InterstitialClosed;

    /// <summary>For a game that wants to know more of its adverts.</summary>
    public IAdvertisementEventsService AdEventService { get; }

    public float BannerHeight
    {
        get
        {
            if (!adSettings.BannerEnable || !adServiceStatus.IsEnabled) return 0;
            var height = adService.GetBannerHeightInPixels();
            return height > 0 ? height : UsualBannerShare * Screen.Height;
        }
    }

    public bool InterstitialLoaded => adService.IsReadyAd(AdType.Interstitial);

    /// <summary>The first question for a banner makes the service load them.</summary>
    public void Initialize() => adService.IsReadyAd(AdType.Banner);

    public void ShowInterstitialAd()
    {
        if (adService.IsReadyAd(AdType.Interstitial) && adService.ShowAd(AdType.Interstitial)) return;
        log.Debug("ShowInterstitialAd interstitial not ready");
        InterstitialClosed.Raise(this, EventArgs.Empty);
    }

    public void ShowBannerAd()
    {
        log.Debug("ShowBannerAd");
        adService.ShowAd(AdType.Banner);
    }

    public void HideBannerAd() => adService.HideBanner();
}
