/*
 * Runs a small bundle server on this computer and lets the shell fetch from it, so that new lists
 * and failures can be watched. Build makes the bar and the component; Wake then starts the server,
 * points the shared file loader at it and starts the shell. From there the server's version drives
 * everything: a new one is written to the remote settings, and the settings manager is told to
 * look again.
 */
using Vuro.ToolKit.DebugConsole.RemotePrefs;
using Vuro.ToolKit.Legacy.Shell;
using Vuro.ToolKit.StorageServices;
using Vuro.ToolKit.StorageServices.Data;
using Vuro.ToolKit.StorageServices.FileStorage;

namespace Workshop;

/// <summary>Keeps the bundles of a small server on this computer up to date, and shows what it does.</summary>
public sealed class ShellDemo : Behaviour
{
    private ShellServer server = null!;
    private Label state = null!;

    [Inject] private readonly IDebugRemoteClient remote = null!;
    [Inject] private readonly IFileLoader usualLoader = null!;

    private sealed record Account(string Url) : IOvhAccountProvider
    {
        string IOvhAccountProvider.Account => "workshop";
        string IOvhAccountProvider.PrimaryEndpoint => Url;
        string? IOvhAccountProvider.StorageToken => null;
    }

    /// <returns>The bar with its buttons.</returns>
    public static ToolBar Build(Camera interfaceCamera)
    {
        var bar = ToolBar.Add(interfaceCamera);
        var demo = new SceneObject("Bundle shell").AddComponent<ShellDemo>();
        demo.state = bar.AddLabel(640);
        bar.AddButton("New list", Key.Space).OnClick.Add(demo.ChangeList);
        bar.AddButton("Server on/off", Key.Return).OnClick.Add(() => demo.server.IsBroken = !demo.server.IsBroken);
        demo.Object.AddComponent<Tester>();
        return bar;
    }

    protected override void Wake()
    {
        server = new ShellServer();
        FileLoader.Initialize(new FileLoaderImpl(new Account(server.Url)));
        // Written before the shell starts, so that the settings already name this server's list.
        SetVersion();
        ShellManager.Init();
        // It may have been started by an earlier visit.
        RemoteSettingsManager.UpdateInfo();
    }

    protected override void Update() =>
        state.Text = $"{(server.IsBroken ? "Server off" : "Server on")}, list {server.Version}: {ConfigManager.ConfigStatus}   here: {Names(ShellManager.Downloaded)}   missing: {Names(ShellManager.NotDownloaded)}";

    /// <summary>
    /// The loader and the remote key are shared beyond this scene, so both are put back here along
    /// with the server's end.
    /// </summary>
    protected override void OnDestroy()
    {
        server.Dispose();
        remote.DeleteKey(RemoteSettingsManager.SETTINGS_KEY);
        FileLoader.Initialize(usualLoader);
    }

    private void ChangeList()
    {
        // Raised first, because SetVersion reads it. From 1 to 2 the setting becomes "1.0.0 2",
        // and the list then lacks waves instead of stars.
        server.Version++;
        SetVersion();
        RemoteSettingsManager.UpdateInfo();
    }

    private void SetVersion() => remote.SetValue(RemoteSettingsManager.SETTINGS_KEY, $"1.0.0 {server.Version}");

    private static string Names(IEnumerable<BundleVersion> bundles) => string.Join(' ', bundles.Select(static b => b.Name).DefaultIfEmpty("-"));
}
