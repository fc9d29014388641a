using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.CrossPromotion.Service.Internals;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>
/// Which of the maker's other apps are shown to whom, and in which order. The order may change each time the user visits a
/// store page; the kept copy of the document remembers that until the maker publishes a new one.
/// </summary>
public sealed class CrossPromoConfig : PromoDocument<CrossPromoConfig>, IRemoteDocument
{
    private static readonly ILog Logger = LogFactory.CreateFor<CrossPromoConfig>(LogConstants.CrossPromoStateLog);

    [Stored] private UserTypeList[] priorities = [];
    [Stored] private PriorityListEntry[] inappPriorities = [];

    private UserType userType;
    private BundlesConfig bundlesConfig = null!;
    private CPRemoteSettings cpRemoteSettings = null!;
    private AppAvailabilityService appAvailability = null!;
    private CrossPromoConfigCache cache = null!;
    private IPickUpAlgorithm? tagsPicker;

    public static string AssetName => $"{StoreName}-crosspromostate-3";

    public override string LocalPrefsTopic => "cps";

    private IPickUpAlgorithm TagsPicker => tagsPicker ??=
        PickUpAlgorithmFactory.CreateKnown(cpRemoteSettings.ChangeListAlgorithm.Value, this, cpRemoteSettings.ShiftingValue.Value);

    /// <summary>None for a user whom the document does not know.</summary>
    private UserTypeList? CurrentUserTypeList => priorities.FirstOrDefault(p => p?.userType == userType);

    public static CrossPromoConfig CreateInstanceFromSavedData()
    {
        var config = CreateFromSavedData(out var source);
        if (source == "") Logger.Error("cannot find source file; init empty instance, v 0");
        else Logger.Info("init v {0} from {1}", config.CodeVersion, source);
        return config;
    }

    /// <summary>To be called before any list is asked for.</summary>
    public void Initialize(UserType type, BundlesConfig config, CPRemoteSettings remoteSettings, AppAvailabilityService availability, CrossPromoConfigCache promoCache) =>
        (userType, bundlesConfig, cpRemoteSettings, appAvailability, cache) = (type, config, remoteSettings, availability, promoCache);

    /// <summary>The list itself, which the algorithms change in place.</summary>
    public TagInfo[] GetCurrentTags(QuentaAppUILang language)
    {
        if (CurrentUserTypeList is not { } lists) return [];
        if (GetEntry(lists, language) is { } entry) return entry.Tags;
        var general = GetEntry(lists, QuentaAppUILang.none);
        if (general == null) Logger.Error("couldn't find a priority list entry for the 'none' language");
        entry = new PriorityListEntry(language, [.. general?.Tags.Select(static t => t.Copy()) ?? []]);
        lists.languages = [.. lists.languages, entry];
        return entry.Tags;
    }

    /// <summary>What may be shown: not this app, not what is installed or not offered in the user's country.</summary>
    public IReadOnlyList<string> GetValidTags(QuentaAppUILang language) =>
        cache.GetTags(language, () => GetCurrentTags(language)
            .Where(t => t.Weight > 0 && t.tag != AppSettings.instance.appInfo.AppTag)
            .Select(t => GetValidBundle(t.tag, language))
            .OfType<AppBundleInfo>()
            .Where(b => !b.IsInstalled && appAvailability.IsAppAvailableInUserCountry(b.AppTag))
            .Select(static b => b.AppTag).Distinct());

    /// <summary>The apps to show, in their order.</summary>
    public IReadOnlyList<AppBundleInfo> GetBundles(QuentaAppUILang language) =>
        cache.GetBundles(language, () => TagsPicker.PickTags(language).Select(t => GetValidBundle(t, language)).OfType<AppBundleInfo>());

    /// <summary>The apps to download, in their order; also those that are not shown at present.</summary>
    public IReadOnlyList<AppBundleInfo> GetPromoTagsListForLanguage(QuentaAppUILang language) =>
        CurrentUserTypeList is { } lists && (GetEntry(lists, language) ?? GetEntry(lists, QuentaAppUILang.none)) is { } entry
            ? [.. entry.Tags.Select(t => GetValidBundle(t.tag, language)).OfType<AppBundleInfo>().Distinct()]
            : [];

    public string GetBannerBundleName(string appTag, QuentaAppUILang language) => bundlesConfig.GetBannerBundleName(appTag, language);

    /// <summary>The user has visited the store page of an app: others come first from now on.</summary>
    public void PickUpPromos(AppIdentifierInfo appIdentifier, QuentaAppUILang language)
    {
        TagsPicker.UpdateTags(appIdentifier, language);
        cache.Clear(language);
        SaveToFile();
    }

    private static PriorityListEntry? GetEntry(UserTypeList lists, QuentaAppUILang language) => lists.languages.FirstOrDefault(l => l?.Language == language);

    private AppBundleInfo? GetValidBundle(string tag, QuentaAppUILang language) =>
        bundlesConfig.GetBundleWithTag(tag) is { ItemIsValid: true } bundle && bundle.IsLanguageAvailable(language) ? bundle : null;
}
