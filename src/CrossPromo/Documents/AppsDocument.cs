namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>A document about the maker's apps that all of them share. Saved as it was downloaded.</summary>
public abstract class AppsDocument<T> : RemoteJsonConfig<T> where T : AppsDocument<T>, IRemoteDocument, new()
{
    [Stored] private string _schemaVersion;
    [Stored] private int _codeVersion;

    protected AppsDocument(string schemaVersion) => _schemaVersion = schemaVersion;

    public static string RemoteUri => $"app-config/release/{T.AssetName}.json";

    public override int CodeVersion => _codeVersion;
    public override bool StoreDependent => false;
}
