namespace Vuro.ToolKit.Painting;

/// <summary>One picture of a sketch, packed in memory, as a texture, or both.</summary>
/// <param name="textureChanged">Called whenever there is another texture than before.</param>
internal sealed class SketchImage(Action textureChanged)
{
    private int width, height;
    private TextureFormat format;
    private Texture? texture;

    public PackedImage? Packed { get; private set; }

    public Texture? Texture
    {
        get => texture.IsAlive() ? texture : null;
        set
        {
            if (texture == value) return;
            texture.Dispose();
            texture = value;
            textureChanged();
        }
    }

    public bool Exists => Packed != null || Texture != null;

    public UserSketchMemoryUse MemoryUse => new(Packed != null, Texture is Texture2D { IsReadable: true }, Texture != null);

    /// <summary>Another picture, which a texture that is there shows from now on.</summary>
    public void Set(PackedImage? packed, int newWidth, int newHeight, int bytesPerPixel)
    {
        (Packed, width, height) = (packed, newWidth, newHeight);
        format = bytesPerPixel < 3 ? TextureFormat.RGBA4444 : TextureFormat.RGBA32;
        if (Texture != null && packed != null) Texture = MakeTexture(packed);
    }

    /// <summary>The texture, made when there is none yet.</summary>
    public Texture? Show()
    {
        if (Texture == null && Packed != null) Texture = MakeTexture(Packed);
        return Texture;
    }

    /// <summary>Gives the texture to the caller, who destroys it one day.</summary>
    public Texture? Release()
    {
        var released = Texture;
        texture = null;
        return released;
    }

    public void Clear(bool destroyTexture)
    {
        Packed = null;
        if (destroyTexture) Texture = null;
    }

    public void Apply(UserSketchMemoryUse use)
    {
        if (use.Managed && Packed == null && Texture != null) Packed = ReadTexture(Texture);
        if (!use.Video) Texture = null;
        else if (Texture == null || use.Unmanaged && Texture is not Texture2D { IsReadable: true })
        {
            if ((Packed ?? (Texture == null ? null : ReadTexture(Texture))) is { } packed) Texture = MakeTexture(packed);
        }
        if (!use.Unmanaged && Texture is Texture2D { IsReadable: true } readable) readable.Apply(false, makeNoLongerReadable: true);
        if (!use.Managed) Packed = null;
    }

    /// <summary>As <see cref="Apply"/>, but makes nothing that is not there yet when the other form will do.</summary>
    public void ApplyMemoryPolicy(UserSketchMemoryUse policy) => Apply(new UserSketchMemoryUse(
        policy.Managed && (Packed != null || !policy.Video),
        policy.Unmanaged && MemoryUse.Unmanaged,
        policy.Video && (!policy.Managed || Texture != null)));

    private Texture2D MakeTexture(PackedImage packed) => new(width, height, format, 1, packed.Unpack) { Wrap = TextureWrap.Clamp };

    private static PackedImage ReadTexture(Texture source) =>
        new(source.GetColors(source.GraphicsFormat, static readable => readable.RawData.ToArray()));
}
