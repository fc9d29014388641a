/*
 * Holds the sources, measures and per-part tweaks from which a template is made. The source assets
 * are reached through AssetWeakref, which returns null and drops what is set, so here they are
 * always null. Two members work with the tweaks: one picks between an override and the settings,
 * the other compares the dash scale without its tweak.
 */
namespace Vuro.ToolKit.LegacyDrawing;

/// <content>What only the authoring tool reads; kept as it is.</content>
public partial class ContourDerivativeInfo
{
    public float DilationRadius, DashMinSize, DashScale, DashFactor;
    public int SkeletonMaxResolution;
    public float SkeletonCapResolutionFactor, DistanceFieldDownsample;
    public Bounds SrcBounds;
    public Vector2 SrcPivot;

    [Stored] private AssetWeakref? _SrcMesh, _SrcMat, _SrcSpriteMesh;
    public TextureAssetInfo? SrcTexInfo;
    public List<TextureAssetInfo> SrcFrameInfos = [];

    public float DilationRadiusTweak = 1, DashMinSizeTweak = 1, DashScaleTweak = 1, DashFactorTweak = 1;

    /// <summary>0 or less means the settings' value.</summary>
    public int SkeletonMaxResolutionOverride = -1;

    public float DistanceFieldDownsampleTweak = 1;

    /// <summary>Below 0 means the settings' value.</summary>
    public float PixelsPerCmOverride = -1;

    public bool GeneratePoints, ForceRebuild, UsedSource = true, PrevReproductionMode, initialized;

    /// <summary>
    /// The reference is made on first use, by the getter as well, so a null field needs no check.
    /// </summary>
    public Mesh? SrcMesh { get => (_SrcMesh ??= new()).Asset as Mesh; set => (_SrcMesh ??= new()).Asset = value; }

    public Material? SrcMat { get => (_SrcMat ??= new()).Asset as Material; set => (_SrcMat ??= new()).Asset = value; }

    public Mesh? SrcSpriteMesh { get => (_SrcSpriteMesh ??= new()).Asset as Mesh; set => (_SrcSpriteMesh ??= new()).Asset = value; }

    /// <summary>
    /// An override of -1 or 0 returns the settings' number; 256 returns 256.
    /// </summary>
    public int SkeletonMaxResolution_New(ContourAnalyzisSettings settings) =>
        SkeletonMaxResolutionOverride > 0 ? SkeletonMaxResolutionOverride : settings.SkeletonMaxResolution;

    /// <summary>
    /// Divides the tweak out before comparing: scale 3 with tweak 2 gives 1.5, so true; scale 1
    /// with tweak 2 gives 0.5, so false.
    /// </summary>
    public bool DashDependsOnRadius => DashScale / DashScaleTweak >= 1;
}
