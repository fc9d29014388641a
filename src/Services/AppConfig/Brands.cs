/*
 * Brand records: fixed identity values from the subclasses, and addresses worked out in
 * BaseConfig. On every read an address goes through Find, which prefers the remote value and
 * otherwise puts the brand's site from PrjSettings into a pattern. BrandHolder supplies the enum
 * value by which a record is chosen.
 */
using Vuro.ToolKit.AppConfiguration.Interfaces;
using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.AppConfiguration.Brands;

/// <summary>A brand whose addresses remote values can replace at any time.</summary>
public abstract class BaseConfig : IAppBrandConfig
{
    /// <summary>
    /// The keys are static, so all brands share them and a remote value applies to whichever brand
    /// is running. Their spelling, capitals included, is part of the key.
    /// </summary>
    private static readonly AnalyticsKey SupportEmailKey = new KwilAnalyticsKey("apc", "supportEmail").SetStore();
    private static readonly AnalyticsKey HomeUrlKey = new KwilAnalyticsKey("apc", "homeUrl").SetStore();
    private static readonly AnalyticsKey PrivacyPolicyUrlKey = new KwilAnalyticsKey("apc", "PrivacyPolicyUrl").SetStore();
    private static readonly AnalyticsKey TermsOfUseUrlKey = new KwilAnalyticsKey("apc", "TermsOfUseUrl").SetStore();

    public abstract QuentaAppBrand Brand { get; }
    public abstract string CompanyName { get; }
    public abstract string DefaultBundleIdPrefix { get; }
    /// <summary>
    /// Used by each brand that does not override it.
    /// </summary>
    public virtual string OvhStorageAccount => "5f0e3a9c41d24b7e8c6d1a2b3c4d5e6f";

    public string PrivacyPolicyUrl => Find(PrivacyPolicyUrlKey, "https://{0}/privacy-policy");
    public string TermsOfUseUrl => Find(TermsOfUseUrlKey, "https://{0}/terms-of-use");
    public string SupportEmail => Find(SupportEmailKey, "support@{0}");
    public string HomeUrl => Find(HomeUrlKey, "https://{0}/");

    private string Find(AnalyticsKey key, string usual) =>
        RemoteConfig.GetString(key).Or(PrjSettings.instance.SiteOf(Brand) is { Length: > 0 } site ? string.Format(usual, site) : "");
}

public sealed class ConfigVuro : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.VURO;
    public override string CompanyName => "Vuro";
    public override string DefaultBundleIdPrefix => "com.vuro";
}

public sealed class ConfigVuroOxel : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.VUROOXEL;
    public override string CompanyName => "Vuro Oxel";
    public override string DefaultBundleIdPrefix => "com.vurooxel";
}

public sealed class ConfigVuroOU : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.VUROOU;
    public override string CompanyName => "Vuro OU";
    public override string DefaultBundleIdPrefix => "com.vuroou";
}

public sealed class ConfigBrixTessaro : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.BRIXTESSARO;
    public override string CompanyName => "Brix Tessaro";
    public override string DefaultBundleIdPrefix => "com.brixtessaro";
    /// <summary>
    /// This brand keeps its files under an account of its own, so the inherited one does not apply.
    /// </summary>
    public override string OvhStorageAccount => "a81c5d0f27e94b36b0d2f4e6978c1a3b";
}

public sealed class BrandHolder(PrjSettings settings) : IBrandHolder
{
    /// <summary>
    /// Read from the settings on each call, whereas a brand record already made keeps its own
    /// Brand.
    /// </summary>
    public QuentaAppBrand Brand => settings.Brand;
}
