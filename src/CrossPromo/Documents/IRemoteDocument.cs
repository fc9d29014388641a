namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The name by which a document is kept, packaged and published.</summary>
public interface IRemoteDocument
{
    static abstract string Folder { get; }
    static abstract string AssetName { get; }
}
