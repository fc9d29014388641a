using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Workshop;

/// <summary>A small object store on this computer with a list of bundles that can be changed. It can also be out of order.</summary>
public sealed class ShellServer : IDisposable
{
    private static readonly string[] Names = ["clouds", "stars", "waves", "hearts"];

    private readonly LocalServer server;

    public ShellServer() => server = new LocalServer(path =>
    {
        var name = path.Split('/')[^1];
        return IsBroken ? (500, []) : (200, name == "config.json" ? Config() : Bundle(name));
    });

    public string Url => server.Url;

    /// <summary>Each version of the list lacks another bundle and has newer ones of the others.</summary>
    public volatile int Version = 1;

    public volatile bool IsBroken;

    public void Dispose() => server.Dispose();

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
