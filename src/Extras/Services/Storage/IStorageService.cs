using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices.FileStorage;

/// <summary>
/// Reads, writes and deletes what lies in the object store, below the account's top folder. Every call is answered once, in a
/// later frame; what was asked for is in the answer's data.
/// </summary>
public interface IStorageService
{
    void GetTextBlob(Action<StorageResponse> callback, string resourcePath);

    void GetJsonBlob<T>(Action<StorageResponse> callback, string resourcePath) where T : class;

    void GetJsonArrayBlob<T>(Action<StorageResponse> callback, string resourcePath);

    void GetXmlBlob<T>(Action<StorageResponse> callback, string resourcePath) where T : class;

    void GetImageBlob(Action<StorageResponse> callback, string resourcePath);

    void GetAudioBlob(Action<StorageResponse> callback, string resourcePath);

    void GetAssetBundle(Action<StorageResponse> callback, string resourcePath);

    /// <param name="crc">The file's checksum; 0 asks for no test.</param>
    void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, uint crc);

    /// <summary>A bundle that was downloaded in this version before comes from the disk.</summary>
    void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, uint version, uint crc);

    /// <inheritdoc cref="GetAssetBundle(Action{StorageResponse}, string, uint, uint)"/>
    void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, UInt128 hash, uint crc);

    /// <inheritdoc cref="GetAssetBundle(Action{StorageResponse}, string, uint, uint)"/>
    void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, CachedAssetBundle cachedBundle, uint crc);

    void GetBlob(Action<StorageResponse> callback, string resourcePath);

    /// <summary>For the caller to send.</summary>
    StorageRequest GetAssetBundleRequest(string resourcePath, UInt128 hash, uint crc);

    /// <param name="resourcePath">The folder; empty for the top one.</param>
    /// <param name="filename">May be the path of a file on this computer, of which only the name counts.</param>
    void PutTextBlob(Action<StorageResponse> callback, string text, string resourcePath, string filename, string contentType);

    /// <inheritdoc cref="PutTextBlob"/>
    void PutImageBlob(Action<StorageResponse> callback, byte[] bytes, string resourcePath, string filename, string contentType);

    /// <inheritdoc cref="PutTextBlob"/>
    void PutAudioBlob(Action<StorageResponse> callback, byte[] bytes, string resourcePath, string filename, string contentType);

    /// <inheritdoc cref="PutTextBlob"/>
    void PutAssetBundle(Action<StorageResponse> callback, byte[] bytes, string resourcePath, string filename, string contentType);

    /// <inheritdoc cref="PutTextBlob"/>
    void PutBlob(Action<StorageResponse> callback, byte[] bytes, string resourcePath, string filename, string contentType, string method);

    /// <param name="filename">May lead into folders below.</param>
    void DeleteBlob(Action<StorageResponse> callback, string resourcePath, string filename);
}
