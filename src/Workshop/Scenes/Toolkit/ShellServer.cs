using System.IO.Compression;
using System.IO.Hashing;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Workshop;

/// <summary>A small object store on this computer with a list of bundles that can be changed. It can also be out of order.</summary>
public sealed class ShellServer : IDisposable
{
    private static readonly string[] Names = ["clouds", "stars", "waves", "hearts"];

    private readonly HttpListener listener = new();

    public ShellServer()
    {
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        Url = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        probe.Stop();
        listener.Prefixes.Add(Url);
        listener.Start();
        Task.Run(Serve);
    }

    public string Url { get; }

    /// <summary>Each version of the list lacks another bundle and has newer ones of the others.</summary>
    public volatile int Version = 1;

    public volatile bool IsBroken;

    public void Dispose() => listener.Close();

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                var exchange = await listener.GetContextAsync();
                if (IsBroken) exchange.Response.StatusCode = 500;
                var name = exchange.Request.RawUrl!.Split('/')[^1];
                exchange.Response.Close(IsBroken ? [] : name == "config.json" ? Config() : Bundle(name), willBlock: false);
            }
        }
        catch (Exception) when (!listener.IsListening)
        {
        }
    }

    private byte[] Config()
    {
        var entries = Names.Where((_, i) => i != Version % Names.Length).Select(name =>
            $$"""{"name":"{{name}}","subpath":"patterns","hash":"{{Version:x32}}","crc":{{Crc32.HashToUInt32(Bundle(name))}}}""");
        return Encoding.UTF8.GetBytes($$"""{"VersionOfFile":{{Version}},"VersionsInfo":[{{string.Join(',', entries)}}]}""");
    }

    private byte[] Bundle(string name)
    {
        var content = new MemoryStream();
        using (var archive = new ZipArchive(content, ZipArchiveMode.Create, leaveOpen: true))
        {
            var entry = archive.CreateEntry("about.txt");
            entry.LastWriteTime = DateTimeOffset.UnixEpoch.AddYears(30);
            using var writer = new StreamWriter(entry.Open());
            writer.Write($"{name} {Version}");
        }
        return content.ToArray();
    }
}
