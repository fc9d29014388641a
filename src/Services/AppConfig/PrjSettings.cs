using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.AppConfiguration.Utilities;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.AppConfiguration;

/// <summary>What is settled for the project as a whole: its brand, and the store of each platform.</summary>
public sealed class PrjSettings : SettingsAsset
{
    public const string AssetName = "PrjSettings";
    public const string SubPath = "Settings/";

    private static PrjSettings? _instance;

    [Stored] private QuentaAppBrand _brand = QuentaAppBrand.VURO;
    [Stored] private PrjPlatformSettingsDictionary platformSettings = [];

    /// <summary>The host of each brand's pages and mails; a brand without one has none.</summary>
    public BrandSites Sites = [];

    static PrjSettings() => StaticState.OnReset(static () => _instance = null);

    public PrjSettings() => _instance = this;

    /// <summary>The latest one that came into being.</summary>
    public static PrjSettings instance => _instance ?? throw new NullReferenceException("PrjSettings not installed");

    public static QuentaAppPlatform ActiveRuntimePlatform => EnumExtensions.Platform;

    public QuentaAppBrand Brand { get => _brand; set => _brand = value; }

    public PrjPlatformSettings ActivePlatformSettings
    {
        get => platformSettings[ActiveRuntimePlatform];
        set => platformSettings[ActiveRuntimePlatform] = value;
    }

    public static PrjSettings Load() => ConfigAssetCreator.CreateFromResources<PrjSettings>(SubPath, AssetName);

    public string SiteOf(QuentaAppBrand brand) => Sites.GetValueOrDefault(brand, "");

    public string GetAssetNameToActivePlatform(string assetName) =>
        ConfigAssetCreator.GetAssetNameForActivePlatform(assetName, ActivePlatformSettings.AppStore);
}
