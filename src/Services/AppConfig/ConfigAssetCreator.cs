using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.AppConfiguration.Utilities;

/// <summary>Finds settings assets, which may differ by platform and store.</summary>
public static class ConfigAssetCreator
{
    public static string GetAssetPath(string assetName, QuentaAppPlatform platform, QuentaAppStore store) => $"{assetName}_{platform}_{store}";

    public static string GetAssetNameForActivePlatform(string assetName, QuentaAppStore store) => GetAssetPath(assetName, EnumExtensions.Platform, store);

    /// <summary>The asset; one with the defaults of its class, and an error in the log, when it is missing.</summary>
    public static T CreateFromResources<T>(string relativePath, string assetName) where T : SettingsAsset, new()
    {
        if (Resources.Load<T>(relativePath + assetName) is { } asset) return asset;
        EngineLog.Error($"Asset created in runtime!!!\n {typeof(T).Name} by path: {relativePath}{assetName} not found");
        return new T { Name = assetName };
    }
}
