using Vuro.ToolKit.AppConfiguration.Settings;

namespace Vuro.ToolKit.AppConfiguration;

/// <summary>The app's identity and interface, for one platform and store.</summary>
public sealed class AppSettings : SettingsAsset
{
    public const string AssetName = "AppSettings";
    public const string SubPath = "Settings/";

    private static AppSettings? loaded;

    public AppInformation appInfo = new();

    static AppSettings() => StaticState.OnReset(static () => loaded = null);

    /// <summary>The settings of the running app, from the start of its services on.</summary>
    public static AppSettings instance
    {
        get => loaded ?? throw new NullReferenceException("AppSettings not installed");
        internal set => loaded = value;
    }

    public static bool IsInstalled => loaded != null;

    [Stored] public UISettings UI { get; private set; } = new();
}
