using System.IO.Hashing;

namespace Vuro.Engine;

/// <summary>
/// Asks for an asset bundle. With a version it comes from the disk when it was downloaded before, which looks like an
/// answer with status 200, and else is kept there for the next time.
/// </summary>
/// <param name="checksum">The CRC-32 of the file; 0 asks for no test.</param>
/// <param name="keptAs">The name under which it is kept; by default that of the address.</param>
public sealed class BundleRequest(string url, UInt128? version = null, uint checksum = 0, string? keptAs = null)
{
    public HttpRequest Http { get; } = new(url);

    /// <summary>The name under which bundles from this address are kept: its file name without extension.</summary>
    public static string NameOf(string url)
    {
        var end = url.AsSpan(0, url.AsSpan().IndexOfAny('?', '#') is var cut and >= 0 ? cut : url.Length);
        return Path.GetFileNameWithoutExtension(end[(end.LastIndexOf('/') + 1)..]).ToString();
    }

    /// <summary>Calls back once, in a later frame. A body that is no bundle, or has another checksum, gives none.</summary>
    public void Send(Action<HttpResponse, AssetBundle?> answered)
    {
        var name = keptAs ?? NameOf(url);
        if (version is { } kept && BundleCache.Has(name, kept))
        {
            MainThread.Post(() =>
            {
                if (BundleCache.Open(name, kept) is { } bundle) answered(new HttpResponse(url, 200, "", []), bundle);
                else Download(name, answered);
            });
            return;
        }
        Download(name, answered);
    }

    private void Download(string name, Action<HttpResponse, AssetBundle?> answered) => Http.Send(response =>
    {
        if (response.IsError)
        {
            answered(response, null);
            return;
        }
        // Hashing and writing many megabytes would hold up the picture.
        Task.Run(() =>
        {
            var problem = checksum == 0 || Crc32.HashToUInt32(response.Body) == checksum ? "" : "The checksum is wrong.";
            AssetBundle? bundle = null;
            Guard.Run(() =>
            {
                if (problem == "") bundle = AssetBundle.Read(name, new MemoryStream(response.Body, writable: false));
                if (bundle != null && version is { } kept) BundleCache.Keep(name, kept, response.Body);
            });
            MainThread.Post(() =>
            {
                bundle?.EnterList();
                answered(bundle != null ? response : response with { Error = problem == "" ? "The answer is no bundle." : problem }, bundle);
            });
        });
    });
}
