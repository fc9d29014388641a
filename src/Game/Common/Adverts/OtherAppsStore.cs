using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Game;

/// <summary>
/// A store on this computer with two made-up apps, to try the places where the maker's other apps would be shown. It is built
/// from "content/apps" and does not belong to what is published.
/// </summary>
internal static class OtherAppsStore
{
    private const string Bundles = "app-communication", Lists = "app-config/release";

    /// <summary>What a game that shows other apps is delivered with, and where it lies in the store.</summary>
    private static readonly (string Asset, string File)[] PackagedLists =
    [
        ("svc-cross-promotion/google-crosspromostate-3", "zuna/google-crosspromostate-3-1"),
        ("svc-cross-promotion/google-crosspromobundles-2", "zuna/google-crosspromobundles-2-1"),
        ("svc-dynamic-links/appsidentifiersstate-2", "appsidentifiersstate-2"),
        ("svc-dynamic-links/appscountriesstate-1", "appscountriesstate-1"),
    ];

    private static LocalServer? server;

    static OtherAppsStore() => StaticState.OnReset(static () => server?.Dispose());

    /// <returns>The remote values that lead to it; none where it was not built.</returns>
    public static Dictionary<string, string> Open()
    {
        if (ContentFolder.Find("store/" + Bundles) is not { } bundles) return [];
        var store = Path.GetDirectoryName(bundles)!;
        foreach (var (asset, file) in PackagedLists)
            Resources.Provide(asset, new TextAsset(File.ReadAllBytes(Path.Combine(store, Lists, file + ".json"))));
        server = LocalServer.ForFolder(store, PathInStore);
        return new()
        {
            ["kwil_ss_ovhUrl"] = server.Url,
            // Nobody is there; the way to it can be tried.
            ["kwil_apc_homeUrl"] = "https://apps.example/",
            ["kwil_ai_configVersion"] = "1",
            ["kwil_ac_configVersion"] = "1",
            ["kwil_cp_configVersion"] = "1",
            ["kwil_cp_bundleConfigVersion"] = "1",
            // A new icon swings when it is hung up, and then rests like everything else around the easel.
            ["kwil_cp_iconAnimation"] = "bckg=0",
        };
    }

    /// <summary>Behind the account and its top folder.</summary>
    private static string? PathInStore(string path) =>
        path.IndexOf(AppCommonConfig.OvhContainer, StringComparison.Ordinal) is >= 0 and var start ? path[(start + AppCommonConfig.OvhContainer.Length)..] : null;
}
