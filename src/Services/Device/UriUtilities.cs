using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Vuro.ToolKit.Utilities.Addresses;

/// <summary>Links to stores, and web links with a count of how often each source opened one.</summary>
public static class UriUtilities
{
    /// <summary>Opens the address and adds one to the number kept under the key.</summary>
    public static void OpenUriWithAudit(string keyEnginePrefs, string uri)
    {
        EnginePreferences.Set(keyEnginePrefs, EnginePreferences.GetInt(keyEnginePrefs) + 1);
        EnginePreferences.Save();
        Host.OpenAddress(uri);
    }

    /// <summary>Counts under the sender's class; without a sender nothing opens.</summary>
    public static void OpenUriWithAudit(object? sender, string uri)
    {
        if (sender != null) OpenUriWithAudit(GetObjectTypeForEnginePrefs(sender), uri);
    }

    public static string GetObjectTypeForEnginePrefs(object obj) => AppCommonConfig.ToolKitEnginePrefsPrefix + obj.GetType().Name;

    /// <summary>What an installed app is known by.</summary>
    public static string GetAppLocalUri(string appId) => appId;

    public static string GetAppStoreUriWithoutReferral(string appId) => "market://details?id=" + appId;

    /// <summary>A store link that tells where the user came from.</summary>
    public static string GetAppStoreUri(string appId, QuentaAppReferalsSource referralsSource) =>
        GetAppStoreUriWithoutReferral(appId) + GetCampaignLinkSuffix(referralsSource);

    /// <summary>The store decodes the referrer twice, so its separators are encoded twice.</summary>
    public static string GetCampaignLinkSuffix(QuentaAppReferalsSource referralsSource) =>
        "&referrer=utm_source%3D" + Uri.EscapeDataString($"{referralsSource}%26utm_medium%3DAPP%26utm_campaign%3D{AppSettings.instance.appInfo.AppTag}");
}
