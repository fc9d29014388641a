namespace Vuro.Engine;

/// <summary>Drawing outside the cameras, at once and in the order of the calls. It checks each call and names the mistake.</summary>
public static class Graphics
{
    private const int UsualMaxTextureSize = 16384;
    private static readonly VertexBatch WholeView = new();
    private static Material? copyMaterial;

    /// <summary>The longest side that a texture may have.</summary>
    public static int MaxTextureSize => GlDevice.Current?.MaxTextureSize ?? UsualMaxTextureSize;

    /// <summary>What draws, as it names itself.</summary>
    public static string DeviceName => GlDevice.Current?.Name ?? "none";

    public static string DeviceVersion => GlDevice.Current?.Version ?? "";

    /// <inheritdoc cref="GlDevice.MemoryInMegabytes"/>
    public static int DeviceMemoryInMegabytes => GlDevice.Current?.MemoryInMegabytes ?? 0;

    private static GlDevice Device => GlDevice.Current switch
    {
        null => throw new InvalidOperationException("Nothing can be drawn before there is a GameWindow."),
        { IsHere: false } => throw new InvalidOperationException("Only the thread that has the GameWindow can draw."),
        var device => device,
    };

    /// <summary>A material without a shader draws nothing.</summary>
    public static void Draw(in DrawCall call)
    {
        if (call.Material is not { IsAlive: true, PassCount: > 0 } material) return;
        if (call.Vertices == null == (call.Mesh == null))
            throw new ArgumentException($"A drawing with {material} needs either vertices or a mesh.");
        if (call.Pass >= material.PassCount)
            throw new ArgumentException($"{material} has no pass {call.Pass}: its shader '{material.Shader!.Name}' has {material.PassCount}.");
        if (call.Mesh is { } mesh && (uint)call.SubMesh >= (uint)mesh.SubMeshCount)
            throw new ArgumentException($"{mesh} has no sub-mesh {call.SubMesh}.");
        if (call.View is { Width: 0 } or { Height: 0 }) throw new ArgumentException($"A drawing with {material} has an empty view.");
        Check(call.Target);
        if (call.Vertices?.IsEmpty != true) Device.Draw(call);
    }

    /// <summary>Fills a target, or the part of it that <paramref name="clip"/> names in pixels, with one colour.</summary>
    /// <param name="target">None is the screen.</param>
    public static void Clear(RenderTexture? target, Color color, Rect? clip = null)
    {
        Check(target);
        Device.Clear(target, color, clip);
    }

    /// <summary>
    /// Copies a texture over the whole target, and makes the target's smaller copies anew. The target's coordinate t shows the
    /// source at t x scale + offset.
    /// </summary>
    public static void Copy(Texture source, RenderTexture target, Vector2 scale, Vector2 offset)
    {
        if (source == target) throw new ArgumentException($"{target} cannot be copied into itself.");
        copyMaterial ??= new Material(Shader.Find("Copy") ?? throw new InvalidOperationException($"There is no shader 'Copy' in {ContentFolder.Path}."));
        copyMaterial.SetVector(ShaderProperty.MainTexture.Placement, new Vector4(scale, offset.X, offset.Y));
        WholeView.Clear();
        WholeView.AddQuad(Rect.Unit, Rect.Unit, new Color32(255, 255, 255));
        Draw(new DrawCall { Target = target, Material = copyMaterial, MainTexture = source, Vertices = WholeView, View = Rect.Unit });
        if (target is { MipCount: > 1, Native: { } drawn }) drawn.AreMipmapsStale = true;
    }

    public static void Copy(Texture source, RenderTexture target) => Copy(source, target, Vector2.One, Vector2.Zero);

    /// <summary>Copies a rectangle of a target into the memory of a readable texture, exactly and at once.</summary>
    /// <param name="from">None is the screen, in the pixels of <see cref="Screen.PictureSize"/>.</param>
    /// <param name="source">In whole pixels from the lower left; must lie inside the target and fit into the texture at (x, y).</param>
    public static void ReadPixels(RenderTexture? from, Rect source, Texture2D into, int x = 0, int y = 0)
    {
        Check(from);
        var (left, bottom, width, height) = ((int)source.X, (int)source.Y, (int)source.Width, (int)source.Height);
        var (fullWidth, fullHeight) = from == null ? Screen.PictureSize : (from.Width, from.Height);
        if (left < 0 || bottom < 0 || left + width > fullWidth || bottom + height > fullHeight)
            throw new ArgumentException($"The rectangle {source} does not lie inside the {fullWidth} x {fullHeight} pixels of the target.");
        if (x < 0 || y < 0 || x + width > into.Width || y + height > into.Height)
            throw new ArgumentException($"{width} x {height} pixels do not fit into {into} at ({x}, {y}).");
        if (width > 0 && height > 0) Device.ReadPixels(from, left, bottom, width, height, into, x, y);
    }

    private static void Check(RenderTexture? target)
    {
        if (target is { IsAlive: false }) throw new ArgumentException($"{target} can no longer be drawn into.");
        if (target is { IsPooled: true }) throw new ArgumentException($"{target} was given back to the pool of temporary textures.");
    }
}
