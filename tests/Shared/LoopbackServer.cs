using System.Net;
using System.Text;

namespace Vuro.Engine.Tests;

/// <summary>A real server on this machine that answers as the test says and remembers what it was asked.</summary>
public sealed class LoopbackServer : IDisposable
{
    private readonly LocalServer server;
    private readonly Func<HttpListenerContext, int, byte[]?> answer;

    /// <param name="answer">Gets the exchange and its number from 0; a null body cuts the connection in the middle of the answer.</param>
    public LoopbackServer(Func<HttpListenerContext, int, byte[]?> answer)
    {
        this.answer = answer;
        server = new LocalServer(Answer);
    }

    public string Url => server.Url;

    /// <summary>Method, path and body of each request.</summary>
    public List<string> Asked { get; } = [];

    public void Dispose() => server.Dispose();

    private void Answer(HttpListenerContext exchange)
    {
        using var reader = new StreamReader(exchange.Request.InputStream, Encoding.UTF8);
        int number;
        lock (Asked)
        {
            number = Asked.Count;
            Asked.Add($"{exchange.Request.HttpMethod} {exchange.Request.RawUrl} {reader.ReadToEnd()}".Trim());
        }
        var body = answer(exchange, number);
        if (body == null)
        {
            exchange.Response.ContentLength64 = 1000;
            exchange.Response.OutputStream.Write([1, 2, 3]);
            exchange.Response.OutputStream.Flush();
            exchange.Response.Abort();
            return;
        }
        exchange.Response.ContentLength64 = body.Length;
        exchange.Response.Close(body, willBlock: true);
    }
}
