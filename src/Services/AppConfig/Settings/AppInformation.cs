namespace Vuro.ToolKit.AppConfiguration.Settings;

/// <summary>The app's identity.</summary>
public sealed class AppInformation
{
    /// <summary>The short name in store links and on the object store; letters and digits.</summary>
    [Stored] public string AppTag { get; set; } = "";

    [Stored] public string ProductName { get; set; } = "";
    [Stored] public string BundleVersion { get; private set; } = "";
    [Stored] public string ShortBundleId { get; set; } = "";
    [Stored] public string PrefixBundleId { get; set; } = "";

    /// <summary>The web page on which the app can be rated; empty while there is none.</summary>
    [Stored] public string StorePage { get; set; } = "";

    /// <summary>The maker's secret for AppsFlyer; empty where that is not used.</summary>
    [Stored] public string AppsFlyerKey { get; private set; } = "";

    public string BundleIdentifier => $"{PrefixBundleId}.{ShortBundleId}";
    public string AppId => BundleIdentifier;
    public string AppUrlScheme => BundleIdentifier;
    public int AssetBundleCode => AppVersions.GetAssetBundleCode(AppVersions.GetAppVersion(BundleVersion));

    /// <summary>Takes the tag over only while there is none.</summary>
    public void UpdateAppTag(string tag)
    {
        if (AppTag == "") AppTag = tag;
    }
}
