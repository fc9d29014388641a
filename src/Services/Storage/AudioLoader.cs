using Vuro.ToolKit.StorageServices.Data;

namespace Vuro.ToolKit.StorageServices.FileStorage.Audio;

/// <summary>The audio loader for code that is handed no services; before they have started there are no bundles.</summary>
public static class AudioLoader
{
    private static AudioLoaderImpl? audioLoader;

    static AudioLoader() => StaticState.OnReset(static () => audioLoader = null);

    public static bool IsInitialized => audioLoader?.IsInitialized == true;
    public static bool IsUpdated => audioLoader?.IsUpdated == true;

    public static void Initialize(AudioLoaderImpl loader) => audioLoader = loader;

    public static DownloadingProgress? GetAssetBundle(string bundleName, int attempts, float attemptsDelay) =>
        audioLoader?.LoadAssetBundle(bundleName, attempts, attemptsDelay);
}
