/*
 * Holds at most one interstitial, one rewarded advert and one banner, and refills whichever is
 * missing. Once the remote state turns true, Initialize prepares the settings and StartNetworks
 * creates the loader and the health checker. The checker's first InitializationComplete opens the
 * way for TryLoad and starts the LoadAds loop, which runs on from then. IsReadyAd and ShowAd are
 * not mere questions: both may start the networks and ask for a missing advert. All loads pass
 * through TryLoad, which holds the rules for when one is allowed.
 */
using System.Collections;
using Vuro.ToolKit.AdvertisementService.Loaders;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.AdvertisementService.Services;

/// <summary>
/// Keeps one advert of each kind at hand, by the rules that remote values set. It does nothing before those are there, and
/// never starts a network in a program without adverts.
/// </summary>
public sealed class AdService : IAdService
{
    /// <summary>Seconds of real time.</summary>
    private const float OfflineInterval = 10;

    private readonly ILog log = LogFactory.CreateFor<AdService>(AdKeys.LogTag);
    private readonly IRoutineRunner routineRunner;
    private readonly ICommonAdSettings adSettings;
    private readonly IAdServiceStatus adServiceStatus;
    private readonly IReadOnlyList<IAdNetwork> adNetworks;
    /// <summary>
    /// Null until the remote values are there, which keeps StartNetworks from doing anything.
    /// </summary>
    private Dictionary<string, IAdNetwork>? networksByAlias;
    /// <summary>
    /// Being set also marks that the networks have been started.
    /// </summary>
    private MultiAdUnitLoader? adLoader;
    private IInterstitialAd? interstitial;
    private IRewardAd? rewardAd;
    private IBannerAd? banner;
    /// <summary>
    /// isBannerLoaderEnable turns true when the game first asks for an advert of any kind while
    /// adverts are enabled; until then no banner is loaded.
    /// </summary>
    private bool sdkInitialized, isSaving, isBannerLoaderEnable, isBannerHeightCached;

    public AdService(
        IRoutineRunner routineRunner, ICommonAdSettings adSettings, IAdServiceStatus adServiceStatus, IEnumerable<IAdNetwork> adNetworks,
        [Id("preferences_remote_state")] IServiceStateChangeToken<bool> remoteServiceStateToken)
    {
        this.routineRunner = routineRunner;
        this.adSettings = adSettings;
        this.adServiceStatus = adServiceStatus;
        this.adNetworks = [.. adNetworks];
        // Subscribed last, so that Initialize finds all fields set even if the token should call
        // during Subscribe.
        remoteServiceStateToken.Subscribe((_, state) => Initialize(state));
    }

    public AdSizeType BannerSize { get; set; }
    public BannerPosition BannerPosition { get; set; }

    /// <summary>The game wants a banner, be there one or not.</summary>
    public bool IsBannerAdShowing { get; private set; }

    /// <summary>One that could not be renewed has ended by itself.</summary>
    private IBannerAd? Banner => banner is { AdEntityState: AdEntityState.Destroyed } ? banner = null : banner;

    /// <summary>
    /// False also sets off a load where the rules allow one, so asking again later can give true.
    /// </summary>
    public bool IsReadyAd(AdType adType)
    {
        if (!adServiceStatus.IsEnabled) return false;
        isBannerLoaderEnable = true;
        StartNetworks();
        if (!sdkInitialized) return false;
        if (Held(adType) != null) return true;
        TryLoad(adType);
        return false;
    }

    /// <summary>
    /// False means that nothing was shown now. For a banner the wish is kept, and OnBannerLoaded
    /// shows it when it arrives; an interstitial or rewarded advert has to be asked for again.
    /// </summary>
    public bool ShowAd(AdType adType)
    {
        if (!adServiceStatus.IsEnabled) return false;
        isBannerLoaderEnable = true;
        StartNetworks();
        if (adType == AdType.None) throw new ArgumentException("There is no advert of no kind.", nameof(adType));
        if (adType == AdType.Banner) IsBannerAdShowing = true;
        if (Held(adType) is not { } ad)
        {
            TryLoad(adType);
            return false;
        }
        // A full-screen advert is good for one showing. Its field is emptied before Show, so that
        // the loop can fetch the next one; a banner stays held.
        if (adType == AdType.Interstitial) interstitial = null;
        if (adType == AdType.Rewarded) rewardAd = null;
        ad.Show();
        return true;
    }

    /// <summary>
    /// The banner stays loaded and held, so a later ShowAd can bring it back without a new load.
    /// </summary>
    public void HideBanner()
    {
        IsBannerAdShowing = false;
        Banner?.Hide();
    }

    /// <summary>
    /// Without a banner this gives the height saved last, even by an earlier run, or -1 if there is
    /// none. With one, the real height is saved for such times.
    /// </summary>
    public float GetBannerHeightInPixels()
    {
        if (Banner is not { } held)
        {
            var cached = LocalPrefs.GetFloat(AdKeys.BannerHeightInPixels, -1);
            log.Debug("GetBannerHeightInPixels cached value {0}", cached);
            return cached;
        }
        var height = held.HeightInPixels;
        LocalPrefs.SetFloat(AdKeys.BannerHeightInPixels, height);
        log.Debug("GetBannerHeightInPixels actual value {0}", height);
        return height;
    }

    public float GetBannerWidthInPixels()
    {
        if (Banner is not { } held) return LocalPrefs.GetFloat(AdKeys.BannerWidthInPixels, -1);
        LocalPrefs.SetFloat(AdKeys.BannerWidthInPixels, held.WidthInPixels);
        return held.WidthInPixels;
    }

    public void OnApplicationPause(bool paused) { }

    private void Initialize(bool state)
    {
        if (!state) return;
        adSettings.Initialize();
        // Fails where two share one; the service then stays asleep.
        networksByAlias = adNetworks.ToDictionary(static n => n.Alias);
        StartNetworks();
    }

    /// <summary>Once, and only when there are adverts: they may be switched on in the middle of a run.</summary>
    private void StartNetworks()
    {
        if (networksByAlias == null || adLoader != null || !adServiceStatus.IsEnabled) return;
        var healthChecker = new AdNetworkHealthCheckerService(routineRunner, adSettings, networksByAlias.Values);
        // The event may come many times, so isSaving keeps it to one LoadAds loop. It can come
        // while no network is ready yet, so sdkInitialized does not promise that one is.
        healthChecker.InitializationComplete += (_, _) =>
        {
            sdkInitialized = true;
            if (isSaving) return;
            isSaving = true;
            routineRunner.StartRoutine(LoadAds());
        };
        adLoader = new MultiAdUnitLoader(routineRunner, adSettings, networksByAlias);
        // Comes after the loader is made, as the event that starts here leads to TryLoad, which
        // needs it.
        healthChecker.Start();
    }

    /// <summary>
    /// Takes one kind at a time: None or a combination such as Banner | Rewarded throws.
    /// </summary>
    private IAd? Held(AdType adType) => adType switch
    {
        AdType.Banner => Banner,
        AdType.Interstitial => interstitial,
        AdType.Rewarded => rewardAd,
        _ => throw new ArgumentOutOfRangeException(nameof(adType), adType, null),
    };

    /// <summary>
    /// Asks only for kinds that are missing, then waits AdLoadTimeout seconds; offline it looks
    /// again after OfflineInterval.
    /// </summary>
    private IEnumerator LoadAds()
    {
        while (true)
        {
            if (!Host.IsNetworkReachable)
            {
                yield return Wait.RealSeconds(OfflineInterval);
                continue;
            }
            foreach (var kind in new[] { AdType.Interstitial, AdType.Banner, AdType.Rewarded })
                if (Held(kind) == null)
                    Guard.Run(kind, TryLoad);
            yield return Wait.RealSeconds(adSettings.AdLoadTimeout);
        }
    }

    private void TryLoad(AdType kind)
    {
        if (!sdkInitialized || !Host.IsNetworkReachable || !adServiceStatus.IsEnabled) return;
        // && binds tighter than ||, so the first test concerns banners alone, while the switch for
        // the kind and the number of starts count for all.
        if (kind == AdType.Banner && !isBannerLoaderEnable || !IsOn(kind) || !adSettings.ReadyToShowAd) return;
        switch (kind)
        {
            case AdType.Interstitial: adLoader!.LoadInterstitialAd(ad => interstitial = ad); break;
            case AdType.Rewarded: adLoader!.LoadRewardAd(ad => rewardAd = ad); break;
            case AdType.Banner: adLoader!.LoadBannerAd(OnBannerLoaded, Banner?.UnitId); break;
        }
    }

    private bool IsOn(AdType kind) => kind switch
    {
        AdType.Interstitial => adSettings.InterstitialEnable,
        AdType.Rewarded => adSettings.RewardEnable,
        _ => adSettings.BannerEnable,
    };

    /// <summary>
    /// Null means that nothing new came, and the banner held so far stays. A new one replaces it,
    /// and the old one is hidden and destroyed first.
    /// </summary>
    private void OnBannerLoaded(IBannerAd? loaded)
    {
        if (loaded != null)
        {
            Banner?.Hide();
            Banner?.Destroy();
            banner = loaded;
        }
        if (Banner is not { } held) return;
        // Decided by what the game wants now, which may have changed while the banner was loading.
        if (IsBannerAdShowing && adServiceStatus.IsEnabled) held.Show();
        else held.Hide();
        if (isBannerHeightCached) return;
        // The first banner of a run saves its height here, so that a later run knows it before its
        // own banner has loaded.
        isBannerHeightCached = true;
        GetBannerHeightInPixels();
    }
}
