using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices;

/// <summary>Downloads from the object store. Paths lie below its top folder; every call is answered once, in a later frame.</summary>
public interface IFileLoader
{
    /// <summary>Makes its requests.</summary>
    StorageServiceClient Client { get; }

    void LoadTextBlob(string resourcePath, Action<StorageResponse> onLoaded);

    /// <summary>A bundle that was downloaded under this hash before comes from the disk.</summary>
    /// <param name="crc">The file's checksum; 0 asks for no test.</param>
    void LoadAssetBundle(string resourcePath, UInt128 hash, uint crc, Action<StorageResponse> onLoaded);

    /// <summary>The same, for the caller to send.</summary>
    StorageRequest CreateAssetBundleRequest(string resourcePath, UInt128 hash, uint crc);
}
