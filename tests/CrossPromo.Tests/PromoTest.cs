using System.IO.Compression;
using System.Text;
using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration.Inject;
using Vuro.ToolKit.ApplicationState.Inject;
using Vuro.ToolKit.AppsIdentifiers.Inject;
using Vuro.ToolKit.Core.Configuration.Analytics.Common;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Core.Configuration.Remote.Inject;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher.Inject;
using Vuro.ToolKit.CrossPromotion.Inject;
using Vuro.ToolKit.Preferences.Remote.Engine.Config.Inject;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StorageServices.Inject;

namespace Vuro.ToolKit.CrossPromotion.Tests;

/// <summary>The services behind other apps as a game binds them, with remote values and a store of the test's own.</summary>
public abstract class PromoTest : EngineTest
{
    /// <summary>Apps "a" to "g", and this one.</summary>
    protected const string Apps = """
        {"_codeVersion": 1, "_identifiers": [
            {"_tag": "zuna", "_googlePackageName": "com.vuro.zuna"},
            {"_tag": "a", "_googlePackageName": "com.a"}, {"_tag": "b", "_googlePackageName": "com.b"}, {"_tag": "c", "_googlePackageName": "com.c"},
            {"_tag": "d", "_googlePackageName": "com.d"}, {"_tag": "e", "_googlePackageName": "com.e"}, {"_tag": "f", "_googlePackageName": "com.f"},
            {"_tag": "g", "_googlePackageName": "com.g"}]}
        """;

    protected ServiceContainer Services { get; } = new();

    protected TestGate Gate { get; } = new();

    /// <summary>The values of each event that was sent.</summary>
    protected List<string> Reports { get; } = [];

    public override void Dispose()
    {
        Services.Dispose();
        base.Dispose();
    }

    protected static void Package(string path, string text) => Resources.Provide(path, new TextAsset(text));

    /// <summary>Offers these apps in English and German, in this order.</summary>
    protected static void PackageLists(params string[] tags)
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        Package("svc-cross-promotion/google-crosspromobundles-2", Catalogue(tags));
        Package("svc-cross-promotion/google-crosspromostate-3", Priorities(tags));
    }

    protected static string Catalogue(params string[] tags) => $$"""
        {"codeVersion": 1, "bundles": [{{string.Join(',', tags.Select(t =>
            $$"""{"appTag": "{{t}}", "versions": [{"appVersion": "1.0.0", "icoBundleCode": "1-1", "bannerBundleCode": "1-1", "languages": [1, 8]}]}"""))}}]}
        """;

    protected static string Priorities(params string[] tags) => $$"""
        {"codeVersion": 1, "priorities": [{"userType": 0, "languages": [{"language": 0, "tags": [{{string.Join(',', tags.Select((t, i) =>
            $$"""{"tag": "{{t}}", "weight": {{50 - 10 * i % 50}}}"""))}}]}]}]}
        """;

    /// <summary>As a store hands it out.</summary>
    /// <param name="content">What is in it beside an empty "CTRL".</param>
    protected static byte[] Bundle(string tag, string content = "", params (string Name, string Text)[] files)
    {
        var bundle = new MemoryStream();
        using (var archive = new ZipArchive(bundle, ZipArchiveMode.Create))
            foreach (var (name, text) in files.Prepend(($"{tag}.object.json", $$"""{"name": "root", "objects": [{"name": "CTRL", "objects": [{{content}}]}]}""")))
                using (var entry = archive.CreateEntry(name).Open())
                    entry.Write(Encoding.UTF8.GetBytes(text));
        return bundle.ToArray();
    }

    protected void Start(params (string Key, string Value)[] remoteValues)
    {
        var file = Path.Combine(DataFolder.Path, "remote", "engine.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, JsonValues.Write(remoteValues.ToDictionary()), Encoding.UTF8);
        Services.BindEngineDispatcher();
        Services.BindConfigurationSource().BindEngineRemoteProvider().ConfigurePreferencesRemoteConfig();
        Services.Bind<KwilSomeAnalytics>();
        Services.BindInstance<IParentalGateMenu>(Gate);
        Services.DiCrossPromotion().BindCrossPromotion();
        Services.DiAppConfig().BindAppConfig().BindPrjSettings();
        Services.DiAppState().BindAppState();
        Services.DiStorageServices().BindAllServices();
        Services.DiAppsIdentifiers().BindAppsIdentifiers();
        Components.Inject = Services.Inject;
        Services.Start();
        _ = new AnalyticsServiceInstance([new ReportReader(Reports)], []);
        Frames(3);
    }

    private sealed class ReportReader(List<string> reports) : IAnalyticsClient
    {
        public IAnalyticsFilter? Filter => null;
        public void Initialize() { }
        public void TrackEvent(IAnalyticsEvent @event) { }
        public void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args) => reports.Add(string.Join(' ', args!.Values));
    }
}
