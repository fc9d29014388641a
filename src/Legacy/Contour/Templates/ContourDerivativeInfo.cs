namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Everything that was prepared ahead of time for one paintable part.</summary>
[Serializable]
public partial class ContourDerivativeInfo
{
    public const string CURRENT_VERSION = "2014-02-28";

    public string Version = "";

    public Mesh? DstMesh;
    public Bounds DstBounds;
    public Vector2 DstPivot;

    /// <summary>Shows the part; its main texture holds the distances to the part's lines. A part without it is a free canvas.</summary>
    public Material? DstMat;

    /// <summary>The pictures of a part that moves.</summary>
    public List<Material> DstFrames = [];

    public Vector2 DstPivotOffset;
    public Rect DstRect;

    /// <summary>How wide the distances reach, in pixels of their texture times 255: decides how soft an edge is.</summary>
    public Vector2 MaskDFSize;

    public Color32 MostCommonColor;

    /// <summary>The binary form of <see cref="Metadata"/>.</summary>
    public TextAsset? MetadataFile;

    /// <summary>Where the child's painting of this part is kept: a relative path of its own, without an extension.</summary>
    public string SrcPath = "";

    public ContourDrawable? drawable;

    /// <summary>The part has distances in its texture, not ready shapes.</summary>
    public bool GenerateDistanceFields;

    /// <summary>The part shows what it was made from and cannot be painted.</summary>
    public bool UseSource;

    /// <summary>The part paints itself.</summary>
    public bool ReproductionMode;

    [NotStored] private ContourMetadata? metadata;
    private TextAsset? brokenFile;

    /// <summary>Read from its file when first asked for; none when there is no file or it cannot be read. Only none can be set.</summary>
    public ContourMetadata? Metadata
    {
        get
        {
            if (metadata != null || MetadataFile == null || MetadataFile == brokenFile) return metadata;
            try
            {
                metadata = ContourMetadata.FromBytes(MetadataFile.Bytes);
            }
            catch (Exception e) when (e is IOException or InvalidDataException)
            {
                EngineLog.Error($"'{SrcPath}' cannot be measured: {e.Message}", drawable);
                brokenFile = MetadataFile;
            }
            return metadata;
        }
        set
        {
            if (value == null) (metadata, MetadataFile) = (null, null);
        }
    }

    public bool IsInitialized => initialized;

    public void SetVectorKeyword(Material material) => SetVectorKeyword(material, GenerateDistanceFields);

    /// <summary>Tells a shader whether its texture holds distances or ready shapes.</summary>
    public static void SetVectorKeyword(Material material, bool enable)
    {
        material.EnableKeyword(enable ? "VECTOR_ON" : "VECTOR_OFF");
        material.DisableKeyword(enable ? "VECTOR_OFF" : "VECTOR_ON");
    }
}
