namespace Vuro.ToolKit.StorageServices;

/// <summary>Asks the object store for a bundle; can be sent once.</summary>
public sealed class StorageRequest(string url, UInt128 hash, uint crc)
{
    private readonly BundleRequest request = new(url, hash, crc);

    public string Url => url;

    /// <summary>The received share, 0 to 1.</summary>
    public float Progress => request.Http.Progress;

    internal IDictionary<string, string> Headers => request.Http.Headers;

    /// <summary>Calls back once, in a later frame.</summary>
    public void Send(Action<StorageResponse> answered) =>
        request.Send((response, bundle) => answered(StorageResponse.OfBundle(response, bundle)));
}
