using Vuro.ToolKit.DebugConsole.Features.Internet;

namespace Vuro.ToolKit.DevTools.Tests;

public class ConnectionTests : EngineTest
{
    [Fact]
    public void Only_a_plain_success_counts_as_a_connection()
    {
        using var server = new LoopbackServer((exchange, _) =>
        {
            var path = exchange.Request.RawUrl!;
            exchange.Response.StatusCode = int.Parse(path[1..4]);
            if (exchange.Response.StatusCode == 302) exchange.Response.RedirectLocation = "/200";
            return [1];
        });
        foreach (var status in new[] { "200", "302", "403" }) RequestSender.CheckConnection(server.Url + status, "Check");
        RequestSender.CheckConnection("http://127.0.0.1:1/", "Check");
        FramesUntil(() => Logged.Count == 4);
        Assert.Equal(
        [
            $"Check fail response code: , for http://127.0.0.1:1/",
            $"Check fail response code: 403, for {server.Url}403",
            $"Check status: OK, for {server.Url}200",
            $"Check status: OK, for {server.Url}302",
        ], Logged.Select(static l => l.Text).Order(StringComparer.Ordinal));
    }
}
