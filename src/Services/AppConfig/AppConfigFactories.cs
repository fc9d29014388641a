using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.AppConfiguration.Inject.Factories;

/// <summary>Loads the settings of the app on this platform and makes them known to all.</summary>
public sealed class AppSettingsFactory(PrjSettings settings)
{
    public AppSettings Create() => AppSettings.instance =
        ConfigAssetCreator.CreateFromResources<AppSettings>(AppSettings.SubPath, settings.GetAssetNameToActivePlatform(AppSettings.AssetName));
}
