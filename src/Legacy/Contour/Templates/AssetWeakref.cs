namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Where a template came from, by the identifier that the authoring tool gave the asset. The running program finds nothing behind it.</summary>
[Serializable]
public class AssetWeakref
{
    [Stored] private string guid = "";

    public string GUID { get => guid; set { } }

    public EngineObject? Asset { get => null; set { } }
}
