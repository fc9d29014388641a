using System.Net;
using System.Net.Sockets;

namespace Vuro.Engine;

/// <summary>A server that only this computer reaches, for what takes the place of a real one.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly Action<HttpListenerContext> answer;
    private volatile bool isClosed;

    /// <param name="answer">Gets the path of each request, without the first slash, on any thread.</param>
    public LocalServer(Func<string, (int Status, byte[] Body)> answer)
        : this(exchange =>
        {
            var (status, body) = answer(exchange.Request.Url!.AbsolutePath.TrimStart('/'));
            exchange.Response.StatusCode = status;
            exchange.Response.Close(body, willBlock: false);
        })
    {
    }

    /// <param name="answer">Answers each request itself, on any thread.</param>
    public LocalServer(Action<HttpListenerContext> answer)
    {
        this.answer = answer;
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        Url = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        probe.Stop();
        listener.Prefixes.Add(Url);
        listener.Start();
        Task.Run(Serve);
    }

    /// <summary>Answers with the files of a folder; one that is missing is a 404.</summary>
    /// <param name="pathOf">Turns the path of a request into that of a file; null where there is none.</param>
    public static LocalServer ForFolder(string folder, Func<string, string?> pathOf)
    {
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        return new LocalServer(path => pathOf(path) is { } name && Path.GetFullPath(Path.Combine(root, name)) is var file
            && file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? (200, File.ReadAllBytes(file)) : (404, []));
    }

    /// <summary>With a slash at its end.</summary>
    public string Url { get; }

    public void Dispose()
    {
        isClosed = true;
        listener.Close();
    }

    private async Task Serve()
    {
        try
        {
            while (true) Answer(await listener.GetContextAsync());
        }
        catch (Exception) when (isClosed)
        {
        }
    }

    private void Answer(HttpListenerContext exchange)
    {
        try
        {
            answer(exchange);
        }
        catch (Exception e) when (!isClosed)
        {
            EngineLog.Warning($"{exchange.Request.Url} was not answered: {e.Message}");
            exchange.Response.Abort();
        }
    }
}
