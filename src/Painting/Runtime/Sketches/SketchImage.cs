namespace Vuro.ToolKit.Painting;

/// <summary>One picture of a sketch, packed in memory, as a texture, or both.</summary>
/// <param name="textureChanged">Called whenever there is another texture than before.</param>
internal sealed class SketchImage(Action textureChanged)
{
    private int width, height;
    private TextureFormat format;
    private Texture? texture;
    private Lazy<PackedImage>? packed;

    public PackedImage? Packed
    {
        get => packed?.Value;
        private set => packed = value == null ? null : new Lazy<PackedImage>(value);
    }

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

    public bool Exists => packed != null || Texture != null;

    public UserSketchMemoryUse MemoryUse => new(packed != null, Texture is Texture2D { IsReadable: true }, Texture != null);

    /// <summary>Another picture, which a texture that is there shows from now on.</summary>
    public void Set(PackedImage? image, int newWidth, int newHeight, int bytesPerPixel)
    {
        (Packed, width, height) = (image, newWidth, newHeight);
        format = FormatOf(bytesPerPixel);
        if (Texture != null && image != null) Texture = MakeTexture(image);
    }

    /// <summary>Another picture of the size that was set, which is still being packed. Whoever needs it sooner waits.</summary>
    public void Set(Lazy<PackedImage> image)
    {
        packed = image;
        Texture = null;
    }

    /// <summary>The texture, made when there is none yet.</summary>
    public Texture? Show()
    {
        if (Texture == null && Packed is { } image) Texture = MakeTexture(image);
        return Texture;
    }

    /// <summary>Makes the texture anew, if there is something to make it from.</summary>
    public void Refresh()
    {
        if (Packed is { } image) Texture = MakeTexture(image);
    }

    /// <summary>The image in memory, read back from the texture when it is only there.</summary>
    public PackedImage? Read() => Packed ?? (Texture == null ? null : ReadTexture(Texture));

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
        if (use.Managed && packed == null) Packed = Read();
        if (!use.Video) Texture = null;
        else if (Texture == null || use.Unmanaged && Texture is not Texture2D { IsReadable: true })
        {
            if (Read() is { } image) Texture = MakeTexture(image);
        }
        if (!use.Unmanaged && Texture is Texture2D { IsReadable: true } readable) readable.Apply(false, makeNoLongerReadable: true);
        if (!use.Managed) Packed = null;
    }

    /// <summary>As <see cref="Apply"/>, but makes no texture that is not there yet when the image in memory will do.</summary>
    public void ApplyMemoryPolicy(UserSketchMemoryUse policy) => Apply(new UserSketchMemoryUse(
        policy.Managed,
        policy.Unmanaged && MemoryUse.Unmanaged,
        policy.Video && (!policy.Managed || Texture != null)));

    public static TextureFormat FormatOf(int bytesPerPixel) => bytesPerPixel < 3 ? TextureFormat.RGBA4444 : TextureFormat.RGBA32;

    private Texture2D MakeTexture(PackedImage image) => new(width, height, format, 1, image.Unpack) { Wrap = TextureWrap.Clamp };

    private PackedImage ReadTexture(Texture source) => new(format == TextureFormat.RGBA4444
        ? PaintedPixels.ToSmallPixels(source.GetColors32())
        : source.GetColors(source.GraphicsFormat, static readable => readable.RawData.ToArray()));
}
