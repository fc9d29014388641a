using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Vuro.ToolKit.StorageServices.Ovh;

/// <summary>Makes the requests to the object store. Account, address and token are taken anew for each.</summary>
public sealed class StorageServiceClient
{
    /// <summary>Texts are lists and settings, and are read while the game waits.</summary>
    private const long LongestText = 1 << 20;

    private readonly IOvhAccountProvider accountProvider;

    public StorageServiceClient(IOvhAccountProvider accountProvider)
    {
        this.accountProvider = accountProvider;
        // No server stands behind the address that holds until a remote value names one: a folder answers for it.
        HttpRoutes.AddFolder(AppCommonConfig.OvhStorageUrl, Path.Combine(DataFolder.Path, "store"));
    }

    public void GetText(string resourcePath, Action<StorageResponse> answered)
    {
        var request = new HttpRequest(accountProvider.PrimaryEndpoint + resourcePath) { LargestBody = LongestText };
        Authorize(request.Headers);
        request.Send(response => answered(StorageResponse.OfText(response)));
    }

    public StorageRequest MakeBundleRequest(string resourcePath, UInt128 hash, uint crc)
    {
        var request = new StorageRequest(accountProvider.PrimaryEndpoint + CheckPath(resourcePath), hash, crc);
        Authorize(request.Headers);
        return request;
    }

    /// <summary>Without doubled slashes, and without one at either end.</summary>
    private static string CheckPath(string path)
    {
        var cleaned = path.Replace("//", "/").Replace("///", "/");
        if (cleaned.StartsWith('/')) cleaned = cleaned[1..];
        return cleaned.EndsWith('/') ? cleaned[..^1] : cleaned;
    }

    private void Authorize(IDictionary<string, string> headers)
    {
        if (accountProvider.StorageToken is { Length: > 0 } token) headers["X-Auth-Token"] = token;
    }
}
