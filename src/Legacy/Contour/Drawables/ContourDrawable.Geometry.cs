using Vuro.ToolKit.Core.Engine.Utilities.Meshes;
using Vuro.ToolKit.Core.Engine.Utilities.Screens;

namespace Vuro.ToolKit.LegacyDrawing;

/// <content>How large the part is: in its own space, on the screen, and in pixels of its painting.</content>
public sealed partial class ContourDrawable
{
    /// <summary>Screen pixels for each pixel of the painting, times the settings' value.</summary>
    public float SpatialResolution = 1;

    private Int2D _PaintingTextureSize;
    private float _FinalSpatialResolution = -1;

    public Bounds DrawingZoneBounds
    {
        get
        {
            if (HasTemplate) return DrawingZoneMesh is { } mesh ? MeshUtils.CalculateBounds(mesh) : default;
            if ((Camera.Main ?? Camera.Current) is not { } camera) return default;
            // A free canvas reaches over the whole screen.
            var size = camera.ScreenToWorld(new Vector3(Screen.Width, Screen.Height, 0)) - camera.ScreenToWorld(default);
            return new Bounds(default, new Vector3(
                Transform.InverseTransformVector(new Vector3(size.X, 0, 0)).Length(), Transform.InverseTransformVector(new Vector3(0, size.Y, 0)).Length(), 0));
        }
    }

    /// <summary>What the whole texture covers, in the space of the part.</summary>
    public Rect DrawingZoneFullRect => HasTemplate ? MeshUtils.FullUVRect(DrawingZoneMesh) : DrawingZoneBounds.ToRect();

    /// <summary>Screen pixels for each pixel of the painting. Decided once.</summary>
    public float FinalSpatialResolution
    {
        get
        {
            if (_FinalSpatialResolution > 0 || Settings is not { } settings) return Math.Abs(_FinalSpatialResolution);
            var wanted = ContourAnalyzisSettings.PerformanceMeasured ? MeasuredResolution() : DensityResolution(settings);
            return _FinalSpatialResolution = Numbers.Clamp(wanted, settings.SpatialResolutionMin, settings.SpatialResolutionMax);
        }
    }

    public Int2D PaintingTextureSize
    {
        get
        {
            if (PaintingTexture is { } texture) return texture.Size2D();
            if (_PaintingTextureSize.Max() <= 0) RecalculatePaintingTextureSize();
            return _PaintingTextureSize;
        }
    }

    /// <summary>How large a pixel of the painting is in the space of the part; 1 before there is any.</summary>
    public float PixelSize
    {
        get
        {
            if (!IsDrawingInitialized) return 1;
            return Transform.TransformDirection(new Vector3(DrawingZoneFullRect.Size / (Vector2)PaintingTextureSize, 0)).Length() / MathF.Sqrt(2);
        }
    }

    public void RecalculatePaintingTextureSize()
    {
        var (w, h, scaledW, scaledH) = CalcRequiredTextureSize(FinalSpatialResolution);
        var longest = Settings?.DrawableResolutionOverride ?? 0;
        _PaintingTextureSize = longest > 0
            ? new Int2D(Math.Max(1, (int)(Math.Min(1, scaledW / scaledH) * longest)), Math.Max(1, (int)(Math.Min(1, scaledH / scaledW) * longest)))
            : new Int2D(w, h);
    }

    /// <param name="spatialResolution">Screen pixels for each pixel of the texture.</param>
    /// <returns>The size in whole pixels, and as it came out.</returns>
    public (int Width, int Height, float ScaledWidth, float ScaledHeight) CalcRequiredTextureSize(float spatialResolution)
    {
        if (Camera.Main is not { } camera) return (1, 1, 1, 1);
        var size = DrawingZoneFullRect.Size;
        var origin = camera.WorldToScreen(Transform.Position).To2D();
        var width = Length(new Vector3(size.X, 0, 0));
        var height = Length(new Vector3(0, size.Y, 0));
        return (Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height)), width, height);

        float Length(Vector3 side) =>
            Vector2.Distance(camera.WorldToScreen(Transform.Position + Transform.TransformVector(side)).To2D(), origin) / spatialResolution;
    }

    private float DensityResolution(ContourAnalyzisSettings settings)
    {
        var wanted = SpatialResolution * settings.SpatialResolution;
        var density = deriv_info is { PixelsPerCmOverride: >= 0 } own ? own.PixelsPerCmOverride : settings.PixelsPerCm;
        return density > 0 ? wanted / Math.Min(density / PlatformUtils.PixelsPerCm, 1) : wanted;
    }

    private float MeasuredResolution()
    {
        var limit = ContourAnalyzisSettings.MaxBakingPixels > 0 ? ContourAnalyzisSettings.MaxBakingPixels : (float)Screen.Width * Screen.Height;
        var (width, height, _, _) = CalcRequiredTextureSize(1);
        return SpatialResolution * Math.Max(ContourAnalyzisSettings.AutoSpatialResolution, Math.Max(1, (float)width * height / limit));
    }
}
