namespace Vuro.ToolKit.AppConfiguration.CommonConfig;

/// <summary>Names and numbers that hold for every app of the maker.</summary>
public static class AppCommonConfig
{
    /// <summary>Begins the toolkit's keys in the engine's preferences.</summary>
    public const string ToolKitEnginePrefsPrefix = "kwil_";

    public const string UIContainerName = "UIContainer";
    public const string AutoObjectPrefix = "_auto_";

    /// <summary>Begins the names of objects that are made from templates and kept through scene loads.</summary>
    public const string AutoFvtObjectPrefix = "_fvtAuto_";

    /// <summary>Stands for the language of resources that serve all of them.</summary>
    public const string UniLanguage = "uni";

    public const string UniLanguageAssetSuffix = "_uni";
    public const string AlphaTextureSuffix = "_Alpha";
    public const string MeshAssetSuffix = "_mesh";
    public const string PortraitOrientationAssetSuffix = "_P";

    /// <summary>Material properties for a separate alpha texture; the first one that a material has takes it.</summary>
    public static readonly IReadOnlyList<string> AlphaTextureShaderProperties = ["_MainTex_Alpha", "_AlphaMap"];

    // Folders of the object store.
    public const string AppConfigContainer = "app-config";
    public const string AppCommunicationContainer = "app-communication";
    public const string AppFilesContainer = "app-files";
    public const string BuildModeContainer = "release";

    /// <summary>The address of the object store, unless the remote configuration names another.</summary>
    public const string OvhStorageUrl = "https://storage.example/v1/";

    public const string OvhContainer = "E3D/";
    public const string OvhStorageToken = "";

    /// <summary>Seconds.</summary>
    public const float TimeWaitRunServices = 1;

    /// <summary>Seconds.</summary>
    public const float TimeWaitFinishing = 0.2f;

    public const string BundleVersionPattern = @"^([\d\.]+)$";
    public const string DefaultProductName = "dummy";
    public const string CustomUrlAppPrefix = "id";
    public const string UtcDateTimeFormat = "yyyy.MM.dd HH:mm:ss.fff";
}
