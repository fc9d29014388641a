namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Which apps may be shown in which countries.</summary>
public sealed class AppsCountriesState() : AppsDocument<AppsCountriesState>("20181211"), IRemoteDocument
{
    private static readonly ILog Logger = LogFactory.CreateFor<AppsCountriesState>(LogConstants.AppsCountriesStateLog);

    [Stored] private AppCountriesInfo[] _apps = [];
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
        if (source == "") Logger.Error("Can not find source file; init empty instance, v 0");
        else Logger.Info("init v {0} from {1}", state.CodeVersion, source);
        return state;
    }
}
