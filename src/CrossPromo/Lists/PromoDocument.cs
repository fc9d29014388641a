using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>A document about what this app shows of others. Each version has an address of its own.</summary>
public abstract class PromoDocument<T> : RemoteJsonConfig<T> where T : PromoDocument<T>, IRemoteDocument, new()
{
    [Stored] private int codeVersion;

    public static string Folder => "svc-cross-promotion";

    public override int CodeVersion => codeVersion;
    public override bool StoreDependent => true;

    internal static string StoreName { get; } = QuentaAppStore.std.AutoDetect().ToString();

    /// <param name="appTag">Empty for the document that all apps share.</param>
    public static string BuildRemoteABUri(int version, string appTag) =>
        $"app-config/release/{(appTag == "" ? "" : appTag + "/")}{T.AssetName}-{version}.json";

    internal void SetCodeVersion(int version) => codeVersion = version;
}
