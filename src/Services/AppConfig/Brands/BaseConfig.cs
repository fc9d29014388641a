/*
 * Base of the brand records: subclasses give the identity and the host, and this class builds the
 * addresses from them. Each read asks the remote configuration again through Remote, with the
 * address built from Site as the fallback.
 */
using Vuro.ToolKit.AppConfiguration.Interfaces;
using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.AppConfiguration.Brands;

/// <summary>A brand whose addresses remote values can replace at any time.</summary>
public abstract class BaseConfig : IAppBrandConfig
{
    /// <summary>
    /// Shared by all subclasses, so a remote value is not tied to one brand.
    /// </summary>
    private static readonly AnalyticsKey SupportEmailKey = new KwilAnalyticsKey("apc", "supportEmail").SetStore();
    private static readonly AnalyticsKey HomeUrlKey = new KwilAnalyticsKey("apc", "homeUrl").SetStore();
    private static readonly AnalyticsKey PrivacyPolicyUrlKey = new KwilAnalyticsKey("apc", "PrivacyPolicyUrl").SetStore();
    private static readonly AnalyticsKey TermsOfUseUrlKey = new KwilAnalyticsKey("apc", "TermsOfUseUrl").SetStore();

    public abstract QuentaAppBrand Brand { get; }
    public abstract string CompanyName { get; }
    public abstract string DefaultBundleIdPrefix { get; }
    public virtual string OvhStorageAccount => "5f0e3a9c41d24b7e8c6d1a2b3c4d5e6f";

    public string PrivacyPolicyUrl => Remote(PrivacyPolicyUrlKey, $"https://{Site}/privacy-policy");
    public string TermsOfUseUrl => Remote(TermsOfUseUrlKey, $"https://{Site}/terms-of-use");
    public string SupportEmail => Remote(SupportEmailKey, $"support@{Site}");
    public string HomeUrl => Remote(HomeUrlKey, $"https://{Site}/");

    /// <summary>The host of the brand's pages and mails.</summary>
    protected abstract string Site { get; }

    /// <summary>
    /// The caller has already built the fallback, so Site is read even when a remote value wins.
    /// </summary>
    private static string Remote(AnalyticsKey key, string builtIn) => RemoteConfig.GetString(key).Or(builtIn);
}
