namespace Vuro.ToolKit.AppsIdentifiers.Data;

/// <summary>The list of the maker's apps.</summary>
public sealed class AppsIdentifiersState() : AppsDocument<AppsIdentifiersState>("20180124"), IRemoteDocument
{
    private static readonly ILog Logger = LogFactory.CreateFor<AppsIdentifiersState>();

    [Stored] private AppIdentifierInfo[] _identifiers = [];
    private Dictionary<string, AppIdentifierInfo>? tagIdentifiers;

    public static string Folder => "svc-dynamic-links";
    public static string AssetName => "appsidentifiersstate-2";

    public override int FormatIteration => 2;
    public override string LocalPrefsTopic => "ai";

    /// <summary>Each app by its current tag, and by every older one that no other app goes by now.</summary>
    public IReadOnlyDictionary<string, AppIdentifierInfo> TagIdentifiers => tagIdentifiers ??= MapTags();

    public static AppsIdentifiersState CreateInstanceFromSavedData()
    {
        var state = CreateFromSavedData(out var source);
        if (source == "") Logger.Error("can not find source file; init empty instance, v 0");
        else Logger.Info("init v {0} from {1}", state.CodeVersion, source);
        return state;
    }

    private Dictionary<string, AppIdentifierInfo> MapTags()
    {
        var map = new Dictionary<string, AppIdentifierInfo>();
        var apps = _identifiers.Where(a => a is { CurrentTag.Length: > 0 }).ToArray();
        foreach (var app in apps) map[app.CurrentTag] = app;
        foreach (var app in apps)
            foreach (var alias in app.Aliases)
                map.TryAdd(alias, app.With(alias));
        return map;
    }
}
