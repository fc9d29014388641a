using Vuro.Modules.ToolKit.Analytics.Firebase.AB.Inject;
using Vuro.ToolKit.Analytics.AppsFlyer;
using Vuro.ToolKit.Analytics.AppsFlyer.Inject;
using Vuro.ToolKit.Analytics.Firebase;
using Vuro.ToolKit.Analytics.Firebase.Inject;
using Vuro.ToolKit.Analytics.Inject;
using Vuro.ToolKit.Analytics.SelfHosted;
using Vuro.ToolKit.Analytics.SelfHosted.Inject;
using Vuro.ToolKit.Analytics.SelfHosted.Service;
using Vuro.ToolKit.AppConfiguration.Inject;
using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Core.Configuration.Remote.Inject;
using Vuro.ToolKit.Core.SelfHosted.Inject;
using Vuro.ToolKit.Firebase.Inject;
using Vuro.ToolKit.Preferences.Remote.Engine.Config.Inject;
using Vuro.ToolKit.Preferences.Remote.Firebase;
using Vuro.ToolKit.Preferences.Remote.Firebase.Inject;
using Vuro.ToolKit.Preferences.Shared.Inject;

namespace Vuro.ToolKit.Telemetry.Tests;

public class AnalyticsClientsTests : EngineTest
{
    private sealed class Firebase(Func<Task<string>> getId) : IFirebaseAnalytics
    {
        public readonly List<string> Calls = [];
        public void EnableCollection() => Calls.Add("on");
        public void SetSessionTimeout(TimeSpan timeout) => Calls.Add($"session {timeout.TotalMinutes}");
        public void SetUserProperty(string name, string value) => Calls.Add($"user {name}");
        public void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters) =>
            Calls.Add($"{name}({string.Join(", ", parameters.Select(p => FormattableString.Invariant($"{p.Key}: {p.Value.GetType().Name} {p.Value}")))})");
        public Task<string> GetAnalyticsInstanceId() => getId();
    }

    private sealed class AppsFlyer : IAppsFlyer
    {
        public readonly List<string> Calls = [];
        public string DeviceId => "af-1";
        public void DisableAdvertisingIdentifiers() => Calls.Add("no ids");
        public void SetCustomerUserId(string id) => Calls.Add($"user {id.Length}");
        public void Start(string? developerKey, string? appId) => Calls.Add("start");
        public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) =>
            Calls.Add($"{name}({string.Join(", ", parameters.Select(p => $"{p.Key}: {p.Value}"))})");
    }

    private sealed record Purchase : IAppsFlyerAnalyticsEvent
    {
        public AnalyticsKey Key => new AppAnalyticsKey("in", "purchase");
        public IDictionary<string, object?> ToDictionary() => new Dictionary<string, object?> { ["af_revenue"] = "1,99" };
    }

    private readonly AppsFlyer appsFlyer = new();

    private ServiceContainer Start(Firebase firebase, string server = "")
    {
        Host.IsDebugBuild = false;
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, "remote"));
        File.WriteAllText(Path.Combine(DataFolder.Path, "remote", "engine.json"),
            $$"""{"kwil_ab_engineAB": "{\"testName\": \"t\", \"group\": \"b\"}", "kwil_ca_analyticsEndpointUrl": "{{server}}"}""");
        var container = new ServiceContainer();
        container.BindInstance<IFirebaseAnalytics>(firebase);
        container.BindInstance<IAppsFlyer>(appsFlyer);
        container.BindFirebaseService();
        container.BindConfigurationSource().BindFirebaseRemoteProvider(new ProviderConfigurations()).BindEngineRemoteProvider().ConfigurePreferencesRemoteConfig();
        container.DiSharePreferences().BindSharedPrefs();
        container.DiAnalytics().BindVuroAnalyticsId().BindCryptography().BindSelfHosted().ConfigureSelfHosted()
            .BindFirebaseAnalytics().BindAppsFlyer().BindFirebaseAb();
        container.DiAppConfig().BindAppConfig().BindPrjSettings();
        container.Start();
        return container;
    }

    [Fact]
    public void Each_service_gets_its_own_events_in_its_own_form()
    {
        var firebase = new Firebase(static () => Task.FromResult("fb-1"));
        Start(firebase);
        AnalyticsService.TrackEvent("app_gp_early", new Dictionary<string, object?> { [""] = 3, ["half"] = 0.5f, ["yes"] = true, ["none"] = null });
        Assert.Empty(firebase.Calls);
        FramesUntil(() => firebase.Calls.Exists(c => c.StartsWith("kwil_ab")));
        AnalyticsService.TrackEvent(new Purchase());

        Assert.Equal(
        [
            "user vuro_id", "on", "session 30",
            "app_gp_early(value: Int64 3, half: Double 0.5, yes: String True, none: String null)",
            "kwil_ab_engineAB(testName: String t, group: String b)",
        ], firebase.Calls.Order(Comparer<string>.Create(static (a, b) => a.StartsWith("kwil").CompareTo(b.StartsWith("kwil")))));
        Assert.Equal(["no ids", "user 36", "start", "app_in_purchase(af_revenue: 1.99)"], appsFlyer.Calls);
        FramesUntil(static () => LocalPrefs.GetBy("fbinfo_pseudoid") == "fb-1");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_played_is_counted_where_there_is_a_server_for_it_and_nowhere_else(bool hasServer)
    {
        using var server = new LoopbackServer(static (_, _) => []);
        Host.ReportedReachability = true;
        var firebase = new Firebase(static () => Task.FromResult("fb-1"));
        var container = Start(firebase, hasServer ? server.Url.TrimEnd('/') : "");
        var parameters = new Dictionary<string, object?> { ["animal"] = "Cat" };
        // All records have a field of this name.
        AnalyticsService.TrackEvent("app_gp_wrong", new Dictionary<string, object?> { ["event_id"] = 1 });
        AnalyticsService.TrackEvent("app_gp_early", parameters);
        var client = container.ResolveAll<IAnalyticsClient>().OfType<SelfHostedAnalyticsClient>().Single();
        FramesUntil(() => client.Service is { Initialized: true });
        AnalyticsService.TrackEvent("app_gp_late", parameters);
        var stored = new EventsStorage(TimeSpan.FromDays(7), new LocalStorage(SelfHostedAnalyticsClient.SaveEventFileName, autoSave: false));
        Assert.Equal(hasServer, stored.Events.Count > 0);
        if (!hasServer) return;
        FramesUntil(() => server.Asked.Exists(static a => a.Contains("app_gp_late")));
        Assert.Contains(server.Asked, static a => a.StartsWith("POST /event ") && a.Contains("app_gp_early") && a.Contains("user_first_touch_timestamp"));
        Assert.Equal("animal", Assert.Single(parameters).Key);
    }

    [Fact]
    public void Records_go_out_even_when_Firebase_has_no_id()
    {
        var container = Start(new Firebase(static () => Task.FromException<string>(new IOException("no network"))));
        var client = container.ResolveAll<IAnalyticsClient>().OfType<SelfHostedAnalyticsClient>().Single();
        FramesUntil(() => client.Service is { Initialized: true });
    }
}
