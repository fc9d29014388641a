namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The catalogue: which apps have an icon and a banner to show, in which languages.</summary>
public sealed class BundlesConfig : PromoDocument<BundlesConfig>, IRemoteDocument
{
    [Stored] private AppBundleInfo[] bundles = [];
    private Dictionary<string, AppBundleInfo>? bundlesByTag;

    public static string AssetName => $"{StoreName}-crosspromobundles-2";

    public override string LocalPrefsTopic => "cpb";

    public AppBundleInfo? GetBundleWithTag(string appTag) =>
        (bundlesByTag ??= bundles.OfType<AppBundleInfo>().DistinctBy(static b => b.AppTag).ToDictionary(static b => b.AppTag)).GetValueOrDefault(appTag);

    /// <summary>Empty for an app that is not in the catalogue.</summary>
    public string GetBannerBundleName(string appTag, QuentaAppUILang language) =>
        GetBundleWithTag(appTag)?.GetBannerAssetBundleName(language) ?? "";
}
