namespace Vuro.ToolKit.LegacyDrawing;

/// <content>The template's shapes, cut once out of its distances in the size of the painting.</content>
public sealed partial class ContourDrawable
{
    /// <summary>Also colour the guiding lines while the shapes are cut.</summary>
    public static bool BakeDottedLine = true;

    private Texture2D? _BakedMaskTexture, _BakedZoneTexture;

    /// <summary>How far each of the four shapes covers a pixel: filling, what may be painted, lines, second lines.</summary>
    public Pixmap<Color32>? BakedMaskPixmap { get; private set; }

    public bool BakeIsPossible => Settings is { BakeDistanceFields: true } && deriv_info is { UseSource: false, GenerateDistanceFields: true };

    /// <summary>None where nothing can be cut.</summary>
    public Texture2D? BakedMaskTexture => Baked(ref _BakedMaskTexture);

    /// <inheritdoc cref="BakedMaskTexture"/>
    public Texture2D? BakedZoneTexture => Baked(ref _BakedZoneTexture);

    public void BakeTextures()
    {
        if (_BakedMaskTexture.IsAlive() && _BakedZoneTexture.IsAlive()) return;
        if (deriv_info?.DstMat?.MainTexture is not { } distances) return;
        if (TemplateBake.Run(PaintingTextureSize, distances, deriv_info.MaskDFSize, ZoneMaterial, TileSize) is not { } baked) return;
        _BakedMaskTexture.Dispose();
        _BakedZoneTexture.Dispose();
        (BakedMaskPixmap, AllowedTiles) = (baked.Mask, baked.AllowedTiles);
        (_BakedMaskTexture, _BakedZoneTexture) = baked.MakeTextures();
    }

    /// <summary>A texture that a sweep finds once nobody uses it, as smooth as the settings say.</summary>
    /// <param name="isReadable">Else it is only to be looked at from here on.</param>
    public static Texture2D MakeBakedTex(Pixmap<Color32> pixmap, bool hasMipmaps = false, bool isReadable = false)
    {
        var texture = RuntimeAssets.MarkGC(pixmap.ToTexture(hasMipmaps));
        texture.Filter = Settings?.PaintingFilterMode ?? TextureFilter.Bilinear;
        if (!isReadable) texture.Apply(hasMipmaps, makeNoLongerReadable: true);
        return texture;
    }

    /// <inheritdoc cref="MakeBakedTex(Pixmap{Color32}, bool, bool)"/>
    /// <param name="bytes">Red, green, blue and alpha of each pixel, from the bottom row up.</param>
    public static Texture2D MakeBakedTex(int width, int height, byte[] bytes, bool isReadable = false)
    {
        var pixmap = new Pixmap<Color32>(width, height);
        pixmap.FromBytes(bytes, TextureFormat.RGBA32);
        return MakeBakedTex(pixmap, hasMipmaps: false, isReadable);
    }

    /// <summary>The shapes of a part that is drawn from the template itself: what is kept of its paint ends at them, too.</summary>
    private Pixmap<Color32>? CutMask()
    {
        if (deriv_info?.DstMat?.MainTexture is not { } template) return null;
        var size = PaintingTextureSize;
        return deriv_info.GenerateDistanceFields ? TemplateBake.Run(size, template, deriv_info.MaskDFSize, ZoneMaterial, TileSize)?.Mask
            : ((Pixmap<Color32>)template).Resampled(size.X, size.Y, keepAspect: false);
    }

    /// <summary>Cuts the shapes, drops them again, and returns how many pixels they had.</summary>
    public int BakingPerformanceTest()
    {
        BakeTextures();
        var count = BakedMaskPixmap?.Count ?? 0;
        ResetDrawable();
        return count;
    }

    private Texture2D? Baked(ref Texture2D? texture)
    {
        if (BakeIsPossible && !texture.IsAlive()) BakeTextures();
        return BakeIsPossible && texture.IsAlive() ? texture : null;
    }
}
