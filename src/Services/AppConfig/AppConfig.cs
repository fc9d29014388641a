/*
 * Static access to the brand record, which Init stores and the properties read through Config.
 * OutdatedSystemInstaller calls Init when it is constructed; reading a property earlier throws.
 */
using Vuro.ToolKit.AppConfiguration.Interfaces;

namespace Vuro.ToolKit.AppConfiguration;

/// <summary>The brand of the running app, for code that is handed no services.</summary>
public static class AppConfig
{
    private static IAppBrandConfig? brandConfig;

    /// <summary>
    /// The reset drops the record, so Init has to run again before the next read.
    /// </summary>
    static AppConfig() => StaticState.OnReset(static () => brandConfig = null);

    private static IAppBrandConfig Config => brandConfig ?? throw new NullReferenceException("The brand is not known yet.");

    public static QuentaAppBrand CurrentBrand => Config.Brand;
    public static string PrivacyPolicyUrl => Config.PrivacyPolicyUrl;
    public static string SupportEmail => Config.SupportEmail;
    public static string HomeUrl => Config.HomeUrl;
    public static string DefaultBundleIdPrefix => Config.DefaultBundleIdPrefix;
    public static string OVHStorageAccount => Config.OvhStorageAccount;

    public static string GetCompanyName() => Config.CompanyName;

    /// <summary>
    /// A later call replaces the record for all readers.
    /// </summary>
    internal static void Init(IAppBrandConfig appBrandConfig) => brandConfig = appBrandConfig;
}
