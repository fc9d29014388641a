namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Names an asset of the authoring tool, which no program finds again while it runs.</summary>
public sealed class AssetWeakref
{
    [Stored] private string guid = "";

    public string GUID
    {
        get => guid;
        set { }
    }

    public EngineObject? Asset
    {
        get => null;
        set { }
    }
}
