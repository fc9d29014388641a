/*
 * Holds the table of countries for each app and answers whether an app may be shown in one.
 * CreateInstanceFromSavedData loads the saved table, and AppsCountriesStateProvider replaces it
 * when a newer one arrives. AppAvailabilityService looks an app up by tag in Apps and asks its
 * entry. Both the index by tag and the rule of each entry are worked out at first use and kept, so
 * the stored fields must not change after that.
 */
namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Which apps may be shown in which countries.</summary>
public sealed class AppsCountriesState() : AppsDocument<AppsCountriesState>("20181211"), IRemoteDocument
{
    private static readonly ILog Logger = LogFactory.CreateFor<AppsCountriesState>(LogConstants.AppsCountriesStateLog);

    [Stored] private AppCountriesInfo[] _apps = [];
    /// <summary>
    /// Entries without a tag are left out, and of several with the same tag the first wins;
    /// ToDictionary would throw on a repeated key.
    /// </summary>
    private Dictionary<string, AppCountriesInfo>? apps;

    public static string Folder => "svc-dynamic-links";
    public static string AssetName => "appscountriesstate-1";

    public override string LocalPrefsTopic => "ac";

    /// <summary>By tag.</summary>
    public IReadOnlyDictionary<string, AppCountriesInfo> Apps =>
        apps ??= _apps.Where(a => a is { tag.Length: > 0 }).DistinctBy(a => a.tag).ToDictionary(a => a.tag);

    public static AppsCountriesState CreateInstanceFromSavedData()
    {
        var state = CreateFromSavedData(out var source);
        // An empty source means that nothing saved was found; the instance is still returned, and
        // with no entries each app counts as available.
        if (source == "") Logger.Error("Can not find source file; init empty instance, v 0");
        else Logger.Info("init v {0} from {1}", state.CodeVersion, source);
        return state;
    }
}

/// <summary>Where one app may be shown.</summary>
public sealed class AppCountriesInfo
{
    [Stored] private string _tag = "";
    [Stored] private string[] _google = [], _amazon = [], _apple = [];

    /// <summary>
    /// Null until the first question. Init sets the countries as well, so it has to run before they
    /// are read.
    /// </summary>
    private CountryListUsageMode? mode;
    private HashSet<QuentaAppCountryCode> countries = [];

    private enum CountryListUsageMode { None = 0, LimitToList = 1, ExcludeList = 2, All = 3 }

    public string tag => _tag;

    /// <param name="countryCode">UN when nobody knows; then the app is shown unless it is shown nowhere.</param>
    public bool IsAvailableInCountry(QuentaAppCountryCode countryCode) => (mode ??= Init()) switch
    {
        CountryListUsageMode.All => true,
        CountryListUsageMode.LimitToList => countryCode == QuentaAppCountryCode.UN || countries.Contains(countryCode),
        CountryListUsageMode.ExcludeList => countryCode == QuentaAppCountryCode.UN || !countries.Contains(countryCode),
        _ => false,
    };

    /// <summary>"UN" stands for all countries, and those beside it are the exceptions.</summary>
    private CountryListUsageMode Init()
    {
        // An entry without a list sets no limits.
        if (_google.Length == 0) return CountryListUsageMode.All;
        // Names that the enum does not know are dropped, so a newer table with further countries
        // can still be read.
        countries = [.. _google.Select(static name => Enum.TryParse<QuentaAppCountryCode>(name, out var code) ? code : (QuentaAppCountryCode?)null)
            .OfType<QuentaAppCountryCode>()];
        // Remove both tests for "UN" and takes it out. ["FR"] limits the app to France, ["UN",
        // "FR"] shows it everywhere but there, and ["UN"] alone shows it nowhere.
        return !countries.Remove(QuentaAppCountryCode.UN) ? CountryListUsageMode.LimitToList
            : countries.Count > 0 ? CountryListUsageMode.ExcludeList
            : CountryListUsageMode.None;
    }
}
