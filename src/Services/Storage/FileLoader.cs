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
