using System.IO.Hashing;

namespace Vuro.Engine;

/// <summary>
/// Asks for an asset bundle. With a version it comes from the disk when it was downloaded before, which looks like an
/// answer with status 200, and else is kept there for the next time.
/// </summary>
/// <param name="checksum">The CRC-32 of the file; 0 asks for no test.</param>
/// <param name="keptAs">The path by which it is kept, whichever server it came from; by default the address itself.</param>
public sealed class BundleRequest(string url, UInt128? version = null, uint checksum = 0, string? keptAs = null)
{
    private readonly (string Name, string Origin) place = PlaceOf(keptAs ?? url.Split('?', '#')[0]);

    public HttpRequest Http { get; } = new(url);

    /// <summary>The disk has it, and nothing will be downloaded.</summary>
    public bool IsKept => version is { } kept && BundleCache.Has(place.Name, kept, place.Origin);

    /// <summary>The name at the end, without extension, and a mark of the whole path: others may have the same name.</summary>
    private static (string Name, string Origin) PlaceOf(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        return (name, name == path ? "" : $".{XxHash64.HashToUInt64(MemoryMarshal.AsBytes(path.AsSpan())):x16}");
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
