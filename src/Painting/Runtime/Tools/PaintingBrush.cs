namespace Vuro.ToolKit.Painting;

/// <summary>The shape of a tool's splats: one or more pictures, which lie together in one texture while the brush is in use.</summary>
public sealed class PaintingBrush : SettingsAsset
{
    private static PaintingBrush? activeBrush;

    /// <summary>Textures, materials, sprites, meshes or scene objects.</summary>
    public EngineObject?[] Frames = [];

    public float Scale = 1;
    public float Aspect;

    /// <summary>In degrees.</summary>
    public float Angle;

    /// <summary>From splat to splat in their own diameters, where the style says nothing.</summary>
    public float Spacing;

    public float Intensity = 1;

    /// <summary>After the last picture comes the first again.</summary>
    public bool Wrap;

    /// <summary>The one brush that is ready to paint. Setting it always draws its pictures anew, so compare first.</summary>
    public static PaintingBrush? Active
    {
        get => activeBrush;
        set
        {
            activeBrush = value;
            BrushBaker.BuildAtlas(value);
        }
    }

    public static Texture? AtlasTexture => BrushBaker.AtlasTexture;
    public static int AtlasFrameCount => BrushBaker.AtlasFrameCount;

    /// <summary>The longest side of the texture that holds a brush's pictures; counts from the next brush on, as the next two.</summary>
    public static int AtlasMaxSize { get => BrushBaker.AtlasMaxSize; set => BrushBaker.AtlasMaxSize = value; }

    public static int AtlasFrameSize { get => BrushBaker.AtlasFrameSize; set => BrushBaker.AtlasFrameSize = value; }
    public static int AtlasMipmaps { get => BrushBaker.AtlasMipmaps; set => BrushBaker.AtlasMipmaps = value; }

    public static PaintingBrush Create(params EngineObject?[] frames) => new() { Frames = frames };

    /// <summary>Where in <see cref="AtlasTexture"/> one picture lies.</summary>
    /// <param name="wrap">Counts on from the first after the last; else the nearest one is taken.</param>
    public static Rect AtlasFrameUv(int index, bool wrap)
    {
        var count = AtlasFrameCount;
        if (count == 0) return default;
        if ((uint)index >= (uint)count) index = wrap ? (index % count + count) % count : Math.Clamp(index, 0, count - 1);
        return BrushBaker.AtlasUvs![index];
    }

    /// <summary>Adds one splat of the active brush to a drawing whose texture is <see cref="AtlasTexture"/>.</summary>
    public static void Draw(VertexBatch batch, Vector2 position, Vector2 axisX, Vector2 axisY, Color32 color, int frameIndex)
    {
        if (!Active.IsAlive()) EngineLog.Error("Trying to draw while no brush is active");
        else if (AtlasTexture.IsAlive()) batch.AddQuad(position, axisX, axisY, AtlasFrameUv(frameIndex, true), color);
    }
}
