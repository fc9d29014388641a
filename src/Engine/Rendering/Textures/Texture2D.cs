using System.Buffers;

namespace Vuro.Engine;

/// <summary>
/// A texture whose pixels can be read and written in memory; <see cref="Apply"/> makes the changes visible.
/// It keeps them until it is told that nobody needs them any more; those of a loaded picture are there only while somebody does.
/// </summary>
public sealed class Texture2D : Texture
{
    /// <summary>Borrowed, and longer than the picture: arrays of this size, left to the collector, make holes between one another.</summary>
    private byte[]? pixels;

    /// <summary>Pixels that are only there for the upload.</summary>
    private PixelBuffer? passing;

    /// <summary>Makes the pixels of a loaded picture as often as they are needed, until a caller takes them and may change them.</summary>
    private Action<Span<byte>>? source;

    public Texture2D(int width, int height, TextureFormat format = TextureFormat.RGBA32, int mipCount = 1, bool linear = false)
        : this(width, height, format, GraphicsFormats.From(format, !linear), mipCount) { }

    public Texture2D(int width, int height, GraphicsFormat format, int mipCount = 1)
        : this(width, height, GraphicsFormats.ToTextureFormat(format), format, mipCount) { }

    private Texture2D(int width, int height, TextureFormat format, GraphicsFormat graphicsFormat, int mipCount)
        : base(width, height, graphicsFormat, mipCount)
    {
        Format = format;
        BorrowPixels();
    }

    /// <summary>A texture that takes no memory for its pixels before somebody reads or writes them.</summary>
    /// <param name="source">Fills in the pixels as often as they are needed, the bottom row first.</param>
    public Texture2D(int width, int height, TextureFormat format, int mipCount, Action<Span<byte>> source)
        : base(width, height, GraphicsFormats.From(format, srgb: true), mipCount)
    {
        Format = format;
        this.source = source;
    }

    /// <summary>One opaque white pixel: what most texture properties show when nothing is set.</summary>
    public static Texture2D White { get; } = MakePixel("white", new Color32(255, 255, 255));

    /// <summary>One black pixel that is fully transparent: the picture of nothing.</summary>
    public static Texture2D Black { get; } = MakePixel("black", default);

    public TextureFormat Format { get; }

    public int PixelSize => Texels.SizeOf(GraphicsFormat);

    public bool IsReadable { get; private set; } = true;

    /// <summary>The pixels as they lie in memory, the bottom row first, without gaps.</summary>
    public Span<byte> RawData
    {
        get
        {
            if (!IsReadable) throw new TextureNotReadableException(this);
            if (pixels == null)
            {
                BorrowPixels();
                source!(Pixels);
            }
            source = null;
            return Pixels;
        }
    }

    private int Size => Width * Height * PixelSize;

    private Span<byte> Pixels => pixels.AsSpan(0, Size);

    /// <summary>Takes over raw pixels; refuses data of any other length than this texture's.</summary>
    public bool LoadRawData(ReadOnlySpan<byte> data)
    {
        if (data.Length != Size) return false;
        data.CopyTo(RawData);
        return true;
    }

    /// <summary>Another size, with all pixels transparent black; refuses what no texture can have.</summary>
    public bool Resize(int width, int height)
    {
        if (width < 1 || height < 1 || width > Graphics.MaxTextureSize || height > Graphics.MaxTextureSize) return false;
        var chain = MipCount > 1 ? LongestMipChain(width, height) : 1;
        ReturnPixels();
        (Width, Height, MipCount) = (width, height, chain);
        BorrowPixels();
        source = null;
        IsReadable = AreMipmapsStale = true;
        MarkChanged();
        return true;
    }

    /// <summary>Shows the pixels as they are now from the next drawing on.</summary>
    public void Apply(bool updateMipmaps = true, bool makeNoLongerReadable = false)
    {
        if (!IsReadable) throw new TextureNotReadableException(this);
        IsReadable = !makeNoLongerReadable;
        AreMipmapsStale |= updateMipmaps;
        MarkChanged();
    }

    /// <summary>Shows the pixels as they are now, where only a part of them is different: what lies elsewhere is not drawn again.</summary>
    /// <param name="changed">The part, in 0..1.</param>
    public void Apply(Rect changed)
    {
        if (!IsReadable) throw new TextureNotReadableException(this);
        MarkChanged(changed);
    }

    /// <summary>The smaller copies are to be made anew along with the next upload.</summary>
    internal bool AreMipmapsStale = true;

    /// <summary>For the upload: the pixels also where callers may no longer read them; none where the graphics side has them already.</summary>
    internal ReadOnlySpan<byte> TakeUploadData()
    {
        if (pixels != null) return Pixels;
        if (source == null || Native != null) return default;
        passing = new PixelBuffer(Size);
        source(passing.Bytes);
        return passing.Bytes;
    }

    /// <summary>After the upload: gives the memory back that nobody may read.</summary>
    internal void DropSparePixels()
    {
        passing?.Dispose();
        passing = null;
        if (IsReadable) return;
        ReturnPixels();
        source = null;
    }

    /// <summary>Its pixels can be made again at any time.</summary>
    internal bool IsLoaded => source != null && IsReadable;

    /// <summary>The frame in which a shader last read it.</summary>
    internal int ShownFrame;

    /// <summary>Frees what the graphics side holds of a loaded picture; it is made again when the picture is next shown.</summary>
    internal void LetGo()
    {
        if (IsLoaded) base.Release();
    }

    protected internal override void Release()
    {
        base.Release();
        IsReadable = false;
        ReturnPixels();
    }

    private void BorrowPixels()
    {
        pixels = ArrayPool<byte>.Shared.Rent(Size);
        Pixels.Clear();
    }

    private void ReturnPixels()
    {
        if (pixels != null) ArrayPool<byte>.Shared.Return(pixels);
        pixels = null;
    }

    public Color32[] GetPixels32()
    {
        var data = RawData;
        if (Format == TextureFormat.RGBA32) return MemoryMarshal.Cast<byte, Color32>(data).ToArray();
        var colors = new Color32[Width * Height];
        for (var i = 0; i < colors.Length; i++) colors[i] = Texels.Read32(data[(i * PixelSize)..], Format);
        return colors;
    }

    public Color[] GetPixels()
    {
        var data = RawData;
        var colors = new Color[Width * Height];
        for (var i = 0; i < colors.Length; i++) colors[i] = Texels.Read(data[(i * PixelSize)..], Format);
        return colors;
    }

    public void SetPixels32(ReadOnlySpan<Color32> colors)
    {
        if (colors.Length != Width * Height) throw new ArgumentException($"{this} has {Width * Height} pixels, not {colors.Length}.");
        var data = RawData;
        if (Format == TextureFormat.RGBA32) MemoryMarshal.AsBytes(colors).CopyTo(data);
        else
            for (var i = 0; i < colors.Length; i++) Texels.Write32(data[(i * PixelSize)..], Format, colors[i]);
    }

    public Color GetPixel(int x, int y) => Texels.Read(RawData[Offset(x, y)..], Format);

    public void SetPixel(int x, int y, Color color) => Texels.Write(RawData[Offset(x, y)..], Format, color);

    /// <summary>
    /// Copies a rectangle of the active target, in its pixels, to the place whose lower left is (x, y) in this texture.
    /// The pixels are there at once; showing them takes an <see cref="Apply"/>.
    /// </summary>
    public void ReadPixels(Rect source, int x = 0, int y = 0) => Graphics.ReadPixels(RenderTexture.Active, source, this, x, y);

    /// <summary>The colour at a place in 0..1, read as this texture's filter and wrap say.</summary>
    public Color Sample(float u, float v)
    {
        var (x, y) = (u * Width, v * Height);
        if (Filter == TextureFilter.Point) return GetPixel((int)MathF.Floor(x), (int)MathF.Floor(y));
        x -= 0.5f;
        y -= 0.5f;
        var (left, bottom) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        return Color.Lerp(
            Color.Lerp(GetPixel(left, bottom), GetPixel(left + 1, bottom), x - left),
            Color.Lerp(GetPixel(left, bottom + 1), GetPixel(left + 1, bottom + 1), x - left), y - bottom);
    }

    // A place outside the picture means what the wrap mode says.
    private int Offset(int x, int y) => (Inside(x, Width) + Inside(y, Height) * Width) * PixelSize;

    private int Inside(int at, int size) =>
        Wrap == TextureWrap.Clamp ? Math.Clamp(at, 0, size - 1) : (at % size + size) % size;

    private static Texture2D MakePixel(string name, Color32 color)
    {
        var texture = new Texture2D(1, 1) { Name = name };
        texture.MarkAsAsset();
        texture.SetPixels32([color]);
        texture.Apply();
        return texture;
    }
}

/// <summary>The pixels of a texture were asked for that keeps none in memory.</summary>
public sealed class TextureNotReadableException(Texture texture)
    : InvalidOperationException($"{texture} keeps no pixels in memory.");
