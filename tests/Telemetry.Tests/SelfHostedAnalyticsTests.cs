using System.Text.RegularExpressions;
using Vuro.ToolKit.Analytics.SelfHosted.Service;
using Vuro.ToolKit.Analytics.SelfHosted.Service.Pool;
using Vuro.ToolKit.Core.SelfHosted;

namespace Vuro.ToolKit.Telemetry.Tests;

public class SelfHostedAnalyticsTests : EngineTest
{
    private sealed record Endpoint(string EndpointUrl) : IEndpointInfo;

    private static LocalStorage OpenStorage() => new("selfHostedEvents", autoSave: false);

    private static SelfHostedAnalyticsService StartService(string url, LocalStorage storage)
    {
        Host.ReportedReachability = true;
        var pool = new EventsPool();
        pool.Initialize();
        return new SelfHostedAnalyticsService(
            pool, new Endpoint(url.TrimEnd('/')), new DefaultSelfHostedAnalyticsCryptography(),
            new SimulatedAnalyticsId(null), new SimulatedAnalyticsId(""), new SimulatedAnalyticsId("user-1"), "com.vuro.zuna", storage, () => { });
    }

    /// <summary>The fields of a request in their order.</summary>
    private static List<(string Name, string Value)> FieldsOf(string request) =>
        [.. Regex.Matches(request, "name=\"?([^\"\r\n;]+)\"?\r\n\r\n(.*?)\r\n--", RegexOptions.Singleline).Select(m => (m.Groups[1].Value, m.Groups[2].Value))];

    [Fact]
    public void Records_go_out_in_order_and_stay_until_the_server_has_taken_or_refused_them()
    {
        // The first is taken at the third attempt, the second refused, the third cut off and then taken.
        int?[] answers = [503, 503, 200, 400, null, 200, 200];
        var checksums = new List<string?>();
        using var server = new LoopbackServer((exchange, number) =>
        {
            checksums.Add(exchange.Request.Headers["x-vuro-checksum"]);
            if (answers[number] is not { } status) return null;
            exchange.Response.StatusCode = status;
            return "answer"u8.ToArray();
        });
        var service = StartService(server.Url, OpenStorage());
        foreach (var name in new[] { "first", "second", "third" })
            service.TrackEvent(name, new Dictionary<string, object?> { ["Zoo"] = 7, ["empty"] = "" }, "/event");
        // Whatever was recorded before the ids are known waits on the disk.
        Frames(10);
        Assert.Empty(server.Asked);
        Assert.Equal(3, new EventsStorage(TimeSpan.FromDays(7), OpenStorage()).Events.Count);

        service.SendInitializeRequest();
        service.SendInitializeRequest();
        var times = new List<double>();
        FramesUntil(() =>
        {
            while (times.Count < server.Asked.Count) times.Add(Time.Now);
            return new EventsStorage(TimeSpan.FromDays(7), OpenStorage()).Events.Count == 0;
        });
        service.TrackEvent("fourth", new Dictionary<string, object?>(), "/event");
        FramesUntil(() => server.Asked.Count == 7);
        Assert.Equal(["first", "first", "first", "second", "third", "third", "fourth"], server.Asked.Select(a => FieldsOf(a).First(f => f.Name == "event_name").Value));
        Assert.All(server.Asked, a => Assert.StartsWith("POST /event ", a));
        Assert.True(times[1] - times[0] >= 1 && times[2] - times[1] >= 2 && times[5] - times[4] is >= 2 and < 3.5, string.Join(' ', times));

        // A server that has trouble is no failure of this program.
        Assert.DoesNotContain(Logged, static l => l.Level >= EngineLogLevel.Error);

        var fields = FieldsOf(server.Asked[0]);
        string[] names = ["Zoo", "app_id", "app_version", "empty", "event_date", "event_id", "event_name", "event_timestamp", "is_debug", "session_number", "user_pseudo_id", "user_vuro_id"];
        Assert.Equal(Host.IsDebugBuild ? names : names.Where(n => n != "is_debug"), fields.Select(f => f.Name));
        var values = fields.ToDictionary(f => f.Name, f => f.Value);
        Assert.Equal(("7", "null", "null", "user-1", "1"), (values["Zoo"], values["empty"], values["user_pseudo_id"], values["user_vuro_id"], values["session_number"]));
        Assert.Equal(new DefaultSelfHostedAnalyticsCryptography().CreateChecksum(new SortedDictionary<string, string>(values)), checksums[0]);
        Assert.Matches("^[0-9A-F]{32}$", checksums[0]);
    }

    [Fact]
    public void A_stored_queue_is_read_even_when_old_or_damaged()
    {
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        string Record(string id, long time) => $$"""{"Path":"/event","Id":"{{id}}","EventTimestamp":{{time}}, "Params":{"keys":["a"],"values":["1"],"_values":[],"_keys":[]} }""";
        using (var stored = OpenStorage())
            stored.SetBy("events", $$"""{"List":[{{Record("old", now - 604801)}},{{Record("new", now - 604000)}}]}""");
        var record = Assert.Single(new EventsStorage(TimeSpan.FromDays(7), OpenStorage()).Events);
        Assert.Equal(("new", "1"), (record.Id, record.Params["a"]));

        using (var stored = OpenStorage()) stored.SetBy("events", """{"List":[{"Path":""");
        Assert.Empty(new EventsStorage(TimeSpan.FromDays(7), OpenStorage()).Events);
        Assert.Contains(Logged, l => l.Level == EngineLogLevel.Error);
    }

    [Fact]
    public void Waits_grow_up_to_a_limit()
    {
        var measure = new FibonacciMeasure { Max = 144 };
        Assert.Equal([1, 2, 4, 7, 11, 16, 22, 29, 37, 46, 56, 67, 79, 92, 106, 121, 137, 137], Enumerable.Range(0, 18).Select(_ => measure.Increment()));
        measure.Reset();
        Assert.Equal([2, 4, 7], Enumerable.Range(0, 3).Select(_ => measure.Increment()));

        var endless = new FibonacciMeasure();
        for (var last = 0; endless.Value > last; endless.Increment()) last = endless.Value;
        Assert.Equal(1, endless.Value);
    }

    [Fact]
    public void A_text_comes_back_from_its_encrypted_form()
    {
        var key = new string('k', 32);
        var encrypted = AesOperation.EncryptString(key, "Geheimnis ü");
        Assert.Equal("Geheimnis ü", AesOperation.DecryptString(key, encrypted));
        Assert.Equal(0, Convert.FromBase64String(encrypted).Length % 16);
    }
}
