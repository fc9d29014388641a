namespace Vuro.Engine;

/// <summary>How a texture is read between its pixels.</summary>
public enum TextureFilter
{
    Point,
    Bilinear,

    /// <summary>Also between its smaller copies, where it has them.</summary>
    Trilinear,
}

/// <summary>What lies outside 0..1.</summary>
public enum TextureWrap { Clamp, Repeat }

/// <summary>A picture that materials can show. Row 0 is the bottom row; colours are premultiplied by alpha unless it holds plain data.</summary>
public abstract class Texture : EngineObject
{
    private protected Texture(int width, int height, GraphicsFormat format, int mipCount)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"A texture needs at least one pixel, not {width} x {height}.");
        Width = width;
        Height = height;
        GraphicsFormat = format;
        MipCount = Math.Clamp(mipCount, 1, LongestMipChain(width, height));
    }

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public GraphicsFormat GraphicsFormat { get; private protected set; }

    /// <summary>1 for a texture without smaller copies of itself.</summary>
    public int MipCount { get; private protected set; }

    public TextureFilter Filter { get; set { if (field == value) return; field = value; MarkChanged(); } } = TextureFilter.Bilinear;
    public TextureWrap Wrap { get; set { if (field == value) return; field = value; MarkChanged(); } }

    /// <summary>Grows with every change of the picture.</summary>
    public long Version { get; private set; } = Changes.Next();

    /// <summary>The graphics side's own part; none until the texture is first shown or drawn into.</summary>
    internal GlTexture? Native;

    private readonly ChangedParts parts = new();

    internal void MarkChanged() => MarkChanged(Rect.Unit);

    /// <param name="part">What changed, in 0..1.</param>
    internal void MarkChanged(Rect part)
    {
        Version = Changes.Next();
        parts.Add(Version, part);
    }

    /// <summary>The part that differs from what it was at a change, in 0..1, with the pixels that it shines into when read smoothly.</summary>
    public Rect ChangedSince(long version)
    {
        if (MipCount > 1 || Wrap == TextureWrap.Repeat) return Rect.Unit;
        var (part, x, y) = (parts.Since(version), 1f / Width, 1f / Height);
        return new Rect(part.X - x, part.Y - y, part.Width + 2 * x, part.Height + 2 * y);
    }

    private protected override void MarkDestroyed()
    {
        base.MarkDestroyed();
        MarkChanged();
    }

    protected internal override void Release()
    {
        Native?.Free();
        Native = null;
    }

    private protected static int LongestMipChain(int width, int height) => 1 + (int)Math.Log2(Math.Max(width, height));
}
