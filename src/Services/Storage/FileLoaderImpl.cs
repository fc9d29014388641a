using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices.FileStorage;

public sealed class FileLoaderImpl(IOvhAccountProvider accountProvider) : IFileLoader
{
    private readonly ILog logger = LogFactory.CreateFor<FileLoaderImpl>();

    public StorageServiceClient Client { get; } = new(accountProvider);

    public void LoadTextBlob(string resourcePath, Action<StorageResponse> onLoaded)
    {
        logger.Debug("FileLoader:LoadTextBlob(); Path: " + resourcePath);
        Client.MakeTextRequest(resourcePath).Send(onLoaded);
    }

    public void LoadAssetBundle(string resourcePath, UInt128 hash, uint crc, Action<StorageResponse> onLoaded) =>
        CreateAssetBundleRequest(resourcePath, hash, crc).Send(onLoaded);

    public StorageRequest CreateAssetBundleRequest(string resourcePath, UInt128 hash, uint crc)
    {
        logger.Debug($"FileLoader:GetAssetBundle(); Path: {resourcePath}; Hash: {hash:x32}; CRC: {crc}");
        return Client.MakeBundleRequest(resourcePath, hash, crc);
    }
}
