/*
 * These factories turn the project settings and the brand into the objects that the container
 * hands out. The two settings factories ask PrjSettings for the asset name of the active platform
 * and load that asset; the brand factory picks a class by enum value.
 */
using Vuro.ToolKit.AppConfiguration.Brands;
using Vuro.ToolKit.AppConfiguration.Interfaces;
using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.AppConfiguration.Inject.Factories;

/// <summary>Loads the settings of the app on this platform and makes them known to all.</summary>
public sealed class AppSettingsFactory(PrjSettings settings)
{
    /// <summary>
    /// The assignment both publishes the asset and returns it; until it has run,
    /// AppSettings.instance throws.
    /// </summary>
    public AppSettings Create() => AppSettings.instance =
        ConfigAssetCreator.CreateFromResources<AppSettings>(AppSettings.SubPath, settings.GetAssetNameToActivePlatform(AppSettings.AssetName));
}

public sealed class SceneSettingsFactory(PrjSettings prjSettings)
{
    public SceneSettings Create() =>
        ConfigAssetCreator.CreateFromResources<SceneSettings>(SceneSettings.subPath, prjSettings.GetAssetNameToActivePlatform(SceneSettings.assetName));
}

/// <summary>Makes the record of a brand.</summary>
public sealed class AppBrandConfigFactory(QuentaAppBrand brand)
{
    public AppBrandConfigFactory(IBrandHolder holder) : this(holder.Brand) { }

    /// <summary>
    /// Each call builds a new record, and a brand without a case here throws.
    /// </summary>
    public IAppBrandConfig Create() => brand switch
    {
        QuentaAppBrand.VURO => new ConfigVuro(),
        QuentaAppBrand.VUROOXEL => new ConfigVuroOxel(),
        QuentaAppBrand.BRIXTESSARO => new ConfigBrixTessaro(),
        QuentaAppBrand.VUROOU => new ConfigVuroOU(),
        _ => throw new InvalidOperationException("! brand"),
    };
}
