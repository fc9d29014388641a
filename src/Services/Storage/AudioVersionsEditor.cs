using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.StorageServices.FileStorage.Audio.Data;

/// <summary>The table of audio bundles that comes with the app.</summary>
public sealed class AudioVersionsEditor : SettingsAsset
{
    public AudioVersions_r1? audioVersions;

    public static AudioVersionsEditor Load(AppConfiguration.PrjSettings settings) =>
        ConfigAssetCreator.CreateFromResources<AudioVersionsEditor>("Settings/", settings.GetAssetNameToActivePlatform("AudioBundleSettings"));
}
