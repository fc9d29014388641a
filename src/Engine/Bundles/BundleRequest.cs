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
    private readonly (string Name, string Origin) place = keptAs != null ? (keptAs, "") : PlaceOf(url);

    public HttpRequest Http { get; } = new(url);

    /// <summary>Whether the disk has it, so that nothing would be downloaded.</summary>
    public static bool IsKept(string url, UInt128 version)
    {
        var (name, origin) = PlaceOf(url);
        return BundleCache.Has(name, version, origin);
    }

    /// <summary>The file name without extension, and a mark of the whole address: others may end in the same name.</summary>
    private static (string Name, string Origin) PlaceOf(string url)
    {
        var end = url.AsSpan(0, url.AsSpan().IndexOfAny('?', '#') is var cut and >= 0 ? cut : url.Length);
        var start = end.LastIndexOf('/') + 1;
        var origin = XxHash64.HashToUInt64(MemoryMarshal.AsBytes(end));
        return (Path.GetFileNameWithoutExtension(end[start..]).ToString(), $".{origin:x16}");
    }

    /// <summary>Calls back once, in a later frame. A body that is no bundle, or has another checksum, gives none.</summary>
    public void Send(Action<HttpResponse, AssetBundle?> answered)
    {
        if (version is { } kept && BundleCache.Has(place.Name, kept, place.Origin))
        {
            MainThread.Post(() =>
            {
                if (BundleCache.Open(place.Name, kept, place.Origin) is { } bundle) answered(new HttpResponse(url, 200, "", []), bundle);
                else Download(answered);
            });
            return;
        }
        Download(answered);
    }

    private void Download(Action<HttpResponse, AssetBundle?> answered) => Http.Send(response =>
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
                if (problem == "") bundle = AssetBundle.Read(place.Name, new MemoryStream(response.Body, writable: false));
                if (bundle != null && version is { } kept) BundleCache.Keep(place.Name, kept, place.Origin, response.Body);
            });
            MainThread.Post(() =>
            {
                bundle?.EnterList();
                answered(bundle != null ? response : response with { Error = problem == "" ? "The answer is no bundle." : problem }, bundle);
            });
        });
    });
}
