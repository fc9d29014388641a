using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.AppConfiguration.Inject.Factories;
using Vuro.ToolKit.AppConfiguration.Interfaces;

namespace Vuro.ToolKit.AppConfiguration;

/// <summary>Offers the constants of all apps beside what is known of the running one.</summary>
public static class AppConfigExtensions
{
    extension(AppConfig)
    {
        public static string ToolKitEnginePrefsPrefix => AppCommonConfig.ToolKitEnginePrefsPrefix;
        public static string UIContainerName => AppCommonConfig.UIContainerName;
        public static string AutoObjectPrefix => AppCommonConfig.AutoObjectPrefix;
        public static string AutoFvtObjectPrefix => AppCommonConfig.AutoFvtObjectPrefix;
        public static string UniLanguage => AppCommonConfig.UniLanguage;
        public static string UniLanguageAssetSuffix => AppCommonConfig.UniLanguageAssetSuffix;
        public static string AlphaTextureSuffix => AppCommonConfig.AlphaTextureSuffix;
        public static IReadOnlyList<string> AlphaTextureShaderProperties => AppCommonConfig.AlphaTextureShaderProperties;
        public static string MeshAssetSuffix => AppCommonConfig.MeshAssetSuffix;
        public static string PortraitOrientationAssetSuffix => AppCommonConfig.PortraitOrientationAssetSuffix;
        public static string AppConfigContainer => AppCommonConfig.AppConfigContainer;
        public static string AppCommunicationContainer => AppCommonConfig.AppCommunicationContainer;
        public static string AppFilesContainer => AppCommonConfig.AppFilesContainer;
        public static string BuildModeContainer => AppCommonConfig.BuildModeContainer;
        public static string OVHStorageUrl => AppCommonConfig.OvhStorageUrl;
        public static string OVHContainer => AppCommonConfig.OvhContainer;
        public static string OvhStorageToken => AppCommonConfig.OvhStorageToken;
        public static float TimeWaitRunServices => AppCommonConfig.TimeWaitRunServices;
        public static float TimeWaitFinishing => AppCommonConfig.TimeWaitFinishing;
        public static string BundleVersionPattern => AppCommonConfig.BundleVersionPattern;
        public static string DefaultProductName => AppCommonConfig.DefaultProductName;
        public static string CustomUrlAppPrefix => AppCommonConfig.CustomUrlAppPrefix;
        public static string UtcDateTimeFormat => AppCommonConfig.UtcDateTimeFormat;

        /// <summary>Of any brand; the app keeps its own.</summary>
        public static IAppBrandConfig GetBrandConfig(QuentaAppBrand brand) => new AppBrandConfigFactory(brand).Create();
    }
}
