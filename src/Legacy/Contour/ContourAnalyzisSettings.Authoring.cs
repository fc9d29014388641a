namespace Vuro.ToolKit.LegacyDrawing;

/// <content>What only the authoring tool reads; kept as it is.</content>
public sealed partial class ContourAnalyzisSettings
{
    public const float SkinDistancePower = 4, SkinSmoothingFactor = 0.5f;
    public const int SkinSmoothingPasses = 10;

    public bool CanBuildDerivatvies;
    public List<string> IgnoreTags = ["EXCLUDE_CONTOUR", "EditorOnly", "MainCamera", "GameController"];
    public int IgnoreLayers;
    public bool OverwriteMesh = true, OverwriteTexMat = true, OverwriteMetadata = true;
    public float DilationRadius = 64, DashMinSize = 75, DashScale = 0.0125f, DashFactor = 0.4f;
    public bool GeneratePoints;
    public float MetadataDistancePoints = 100;
    public int FillingThinningPasses = 2, SkeletonMaxResolution = 64;
    public float SkeletonCapResolutionFactor = 4, SkeletonSizeToTextureSize = 0.5f;
    public bool GenerateMetadataViz, GenerateDistanceFields = true;
    public float DistanceFieldDownsample = 1, DownsampleThreshold = 1;
    public Material? FrameMaterial, DerivativeMaterial;
    public float ZoneFadeDurationArrow = 1;
    public Vector4 CameraFitMargins;
    public bool ForceRebuild;
}
