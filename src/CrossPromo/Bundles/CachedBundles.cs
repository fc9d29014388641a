/*
 * Empties the bundle cache folder of those subfolders whose names fit the pattern of icon and
 * banner bundles.
 */
using System.Text.RegularExpressions;

namespace Vuro.ToolKit.CrossPromotion.Utils;

/// <summary>The downloaded icons and banners on this device.</summary>
public static partial class CachedBundles
{
    private static readonly ILog Logger = LogFactory.Create(typeof(CachedBundles));

    /// <summary>Deletes them all, and nothing else that was downloaded.</summary>
    public static void Clear()
    {
        // Directory.GetDirectories throws when the folder does not exist, so before the first
        // download this is simply nothing to do.
        if (!Directory.Exists(BundleCache.Folder)) return;
        Logger.Info("Deleting cp bundles at {0} :", BundleCache.Folder);
        try
        {
            foreach (var folder in Directory.GetDirectories(BundleCache.Folder))
            {
                var name = Path.GetFileName(folder);
                // The cache folder can hold other downloads too; a name without "-ico-" or
                // "-banner-" after "google-prefab-" is left alone.
                if (!BundleName().IsMatch(name)) continue;
                BundleCache.Clear(name);
                Logger.Info("Deleted bundle named {0};", name);
            }
            Logger.Info("Finished deleting cp bundles.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The try surrounds the whole loop, so the first folder that fails ends the run, and
            // those after it stay.
            Logger.Error("Failed to delete cp bundles: {0}.", e.Message);
        }
    }

    [GeneratedRegex("google-prefab-.*-(ico|banner)-.*")]
    private static partial Regex BundleName();
}
