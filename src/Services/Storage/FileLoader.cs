using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices.FileStorage;

/// <summary>The file loader for code that is handed no services. Not to be used before the services have started.</summary>
public static class FileLoader
{
    private static IFileLoader? fileLoader;

    static FileLoader() => StaticState.OnReset(static () => fileLoader = null);

    public static IFileLoader Loader => fileLoader ?? throw new InvalidOperationException("The file loader has not started yet.");

    public static void Initialize(IFileLoader loader) => fileLoader = loader;

    public static void GetTextBlob(Action<StorageResponse> callback, string resourcePath) => Loader.LoadTextBlob(resourcePath, callback);

    public static StorageRequest GetAssetBundleRequest(string resourcePath, UInt128 hash, uint crc) =>
        Loader.CreateAssetBundleRequest(resourcePath, hash, crc);
}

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
