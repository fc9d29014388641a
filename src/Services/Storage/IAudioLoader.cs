using Vuro.ToolKit.StorageServices.Data;

namespace Vuro.ToolKit.StorageServices;

/// <summary>Downloads bundles of sounds, each in the version that suits this app.</summary>
public interface IAudioLoader
{
    /// <summary>Null when there is no such bundle for this app; a bundle at hand gives a download that is over.</summary>
    /// <param name="attemptsDelay">Seconds between two attempts.</param>
    DownloadingProgress? LoadAssetBundle(string bundleName, int attempts, float attemptsDelay);
}
