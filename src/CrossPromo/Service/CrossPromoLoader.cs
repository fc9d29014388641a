using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.CrossPromotion.Runtime;
using Vuro.ToolKit.CrossPromotion.Service.Internals;

namespace Vuro.ToolKit.CrossPromotion.Service.Impl;

/// <summary>What a game needs of other apps: their downloads, icons to put somewhere, and their banners.</summary>
public sealed class CrossPromoLoader(
    CrossPromoState state, ILanguageState languageState, CrossPromoConfigProvider promoConfigProvider, CrossPromoEvents promoEvents,
    BannerGallery bannerGallery, CrossItemLoader crossItemLoader, CPRemoteSettings cpRemoteSettings, CrossPromoConfigCache promoConfigCache,
    AppStoreProxy appStoreProxy) : ICrossPromoLoader
{
    /// <summary>The queue of the icons.</summary>
    private const string CrossPromoName = "CrossPromo";

    private const string IconsNotAllowedReason = "because cross promotion is forbidden for this session or no minigames have been launched yet";

    private readonly ILog logger = LogFactory.CreateFor<CrossPromoLoader>();
    private readonly HashSet<OpenUIViewPromo> iconSubscriptions = [];
    private readonly HashSet<string> shownAdTags = [];
    private List<PromoIconOriginal>? iconOriginals;

    private CrossPromoConfig Config => promoConfigProvider.PromoConfig;

    public void LoadPromoForCurrentLanguage() => LoadPromoForLanguage(state.CurrentLanguage);

    /// <summary>Only sets the downloads up: they run while the language is the current one. Without apps in it, the fallback language takes its place.</summary>
    public void LoadPromoForLanguage(QuentaAppUILang language)
    {
        var apps = Config.GetPromoTagsListForLanguage(language);
        if (apps.Count == 0)
        {
            state.UseFallbackLanguage = true;
            apps = Config.GetPromoTagsListForLanguage(language = state.FallbackLanguage);
        }
        crossItemLoader.SetBundleInfos(CrossPromoName, language, apps, startDownloading: true);
        // On the first run the lists may come after they are asked for.
        promoConfigProvider.Changed -= LoadAgain;
        if (apps.Count == 0) promoConfigProvider.Changed += LoadAgain;
    }

    public int CountIconsForCurrentLanguage()
    {
        if (!state.AreIconsAllowed)
        {
            logger.Info("0 icon(s) are available {0}", IconsNotAllowedReason);
            return 0;
        }
        var language = state.CurrentLanguage;
        iconOriginals = GetOriginalIconsForLanguage(language);
        logger.Info($"{iconOriginals.Count} icon(s) for {language} language are available." + AppList(iconOriginals.Select(i => i.appTag)));
        EndRequest(language);
        return iconOriginals.Count;
    }

    public void EnableMultipleIconCopies(bool enable) => PromoIconOriginal.enableMultipleCopies = enable;

    public PromoIconCopy? GetIconCopyByIndex(int index)
    {
        if (index < 0) logger.Error("request icon #{0}: wrong index!", index);
        else if (iconOriginals == null) logger.Info("request icon #{0}: no icons available!", index);
        else if (!state.AreIconsAllowed) logger.Info("request icon #{0}: no icons available {1}", index, IconsNotAllowedReason);
        else if (index >= iconOriginals.Count) logger.Warning("request icon #{0}: can't get it, because there are {1} icons available.", index, iconOriginals.Count);
        else if (RequestIconCopy(iconOriginals[index]) is not { } copy) logger.Warning("request icon #{0}: icon is unavailable.", index);
        else
        {
            logger.Info("request icon #{0}: successful delivery! App = {1}.", index, copy.appTag);
            return copy;
        }
        return null;
    }

    public IReadOnlyList<PromoIconCopy> GetIconCopiesForCurrentLanguage()
    {
        if (!state.AreIconsAllowed)
        {
            logger.Info("returning 0 icons {0}", IconsNotAllowedReason);
            return [];
        }
        var language = state.CurrentLanguage;
        var copies = GetOriginalIconsForLanguage(language).Select(RequestIconCopy).OfType<PromoIconCopy>().ToList();
        logger.Info($"returning {copies.Count} icon(s) for {language} language." + AppList(copies.Select(c => c.appTag)));
        EndRequest(language);
        return copies;
    }

    public void RemoveAllActiveIcons(bool markAsUnused)
    {
        logger.Info("removing all active icons by request");
        foreach (var icon in crossItemLoader.EnumerateIcons(CrossPromoName).ToList())
        {
            icon.RemoveAllCopies();
            if (markAsUnused && icon.language != state.CurrentLanguage) icon.MarkAsUnused();
        }
    }

    public void ChangedLanguage()
    {
        logger.Info("language change (to {0}) registered. Waiting {1} to load promo for new language.", languageState.CurrentLanguage, state.LoadNewLangDelay);
        foreach (var icon in crossItemLoader.EnumerateIcons(CrossPromoName).ToList()) icon.MarkAsUnused();
        state.UseFallbackLanguage = false;
        crossItemLoader.SetPause(CrossPromoName, state.LoadNewLangDelay);
        LoadPromoForCurrentLanguage();
        foreach (var icon in crossItemLoader.EnumerateIcons(CrossPromoName, state.CurrentLanguage)) icon.UnmarkAsUnused();
    }

    public bool ArePromosDownloadingForCurrentLanguage() => crossItemLoader.IsDownloading(CrossPromoName, state.CurrentLanguage);

    public bool ShowCrossPromoGallery(string activeTag, bool isSingleBanner) => ShowCrossPromoGallery(activeTag, state.CurrentLanguage, isSingleBanner);

    public bool ShowCrossPromoGallery(string activeTag, QuentaAppUILang language, bool isSingleBanner) => bannerGallery.Open(
        new(isSingleBanner ? CPAnalytics.BannerCustomEvent : CPAnalytics.BannerScrollEvent, language, Config.GetBundles(language), activeTag)
        {
            CanAdd = true,
            IsSingleBanner = isSingleBanner,
        });

    public bool ShowCrossPromoAd(string? activeTag = null) => ShowCrossPromoAd(activeTag, state.CurrentLanguage);

    public bool ShowCrossPromoAd(string? activeTag, QuentaAppUILang language)
    {
        var apps = Config.GetPromoTagsListForLanguage(language);
        return bannerGallery.Open(new(CPAnalytics.BannerAdsEvent, language, bannerGallery.FilterOneItem(apps, activeTag, language, shownAdTags), activeTag)
        {
            IsSingleBanner = true,
            ShowAdAlert = true,
            SendCloseAnalytics = true,
        });
    }

    private void LoadAgain()
    {
        state.UseFallbackLanguage = false;
        LoadPromoForCurrentLanguage();
    }

    private List<PromoIconOriginal> GetOriginalIconsForLanguage(QuentaAppUILang language)
    {
        var apps = Config.GetBundles(language);
        logger.Info($"{apps.Count} app(s) for {language} language are available." + string.Concat(apps.Select(a => "\n     * " + a.AppTag)));
        crossItemLoader.SetBundleInfos(CrossPromoName, language, apps, startDownloading: false);
        return [.. crossItemLoader.EnumerateIcons(CrossPromoName, language).Take(state.GetPlacesCountForCurrentLanguage(int.MaxValue))];
    }

    private PromoIconCopy? RequestIconCopy(PromoIconOriginal original)
    {
        if (original.RequestCopy() is not { } copy) return null;
        if (copy.Object.GetComponentInChildren<OpenUIViewPromo>(includeInactive: true) is { } button && iconSubscriptions.Add(button))
        {
            button.Clicked += OnIconClicked;
            button.BannerOpened += OnBannerOpened;
            button.BannerClosed += OnBannerClosed;
            button.Destroyed += OnIconDestroyed;
            button.Construct(this, cpRemoteSettings, appStoreProxy);
        }
        return copy;
    }

    /// <summary>The next request gets a list that is picked anew.</summary>
    private void EndRequest(QuentaAppUILang language)
    {
        promoEvents.FireIconsReturned();
        promoConfigCache.Clear(language);
    }

    private static string AppList(IEnumerable<string> tags) =>
        string.Concat(tags.Select((t, i) => (i == 0 ? " Here is the list of available apps: " : "") + "\n     * " + t));

    private void OnIconClicked(object? sender, PromoItemEventArgs args) => promoEvents.FireIconClicked(args);
    private void OnBannerOpened(object? sender, PromoItemEventArgs args) => promoEvents.FireBannerOpened(args);
    private void OnBannerClosed(object? sender, PromoItemEventArgs args) => promoEvents.FireBannerClosed(args);

    private void OnIconDestroyed(object? sender, PromoItemEventArgs args)
    {
        if (sender is not OpenUIViewPromo button || !iconSubscriptions.Remove(button)) return;
        button.Clicked -= OnIconClicked;
        button.BannerOpened -= OnBannerOpened;
        button.BannerClosed -= OnBannerClosed;
        button.Destroyed -= OnIconDestroyed;
    }
}

/// <inheritdoc/>
public sealed class CrossPromoEvents : ICrossPromoEvents
{
    public event Action? IconsReturned;
    public event EventHandler<PromoItemEventArgs>? IconClicked, BannerOpened, BannerClosed;

    public void FireIconsReturned() => IconsReturned.Raise();
    public void FireIconClicked(PromoItemEventArgs args) => IconClicked.Raise(this, args);
    public void FireBannerOpened(PromoItemEventArgs args) => BannerOpened.Raise(this, args);
    public void FireBannerClosed(PromoItemEventArgs args) => BannerClosed.Raise(this, args);
}
