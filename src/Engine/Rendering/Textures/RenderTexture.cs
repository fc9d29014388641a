namespace Vuro.Engine;

/// <summary>A texture that is drawn into. Its memory comes with the first drawing and goes with <see cref="ReleaseMemory"/>.</summary>
public sealed class RenderTexture : Texture
{
    private static RenderTexture? active;
    private RenderTextureDescriptor descriptor;

    static RenderTexture() => StaticState.OnReset(static () => active = null);

    public RenderTexture(RenderTextureDescriptor descriptor)
        : base(descriptor.Width, descriptor.Height, descriptor.Format, descriptor.UseMipmaps ? descriptor.MipCount : 1)
    {
        if (!GraphicsFormats.IsSupported(descriptor.Format, FormatUsage.Render))
            throw new ArgumentException($"Nothing can be drawn into a texture of the format {descriptor.Format}.");
        this.descriptor = descriptor;
    }

    public RenderTexture(int width, int height, int depthBits = 0, RenderTextureFormat format = RenderTextureFormat.ARGB32)
        : this(new RenderTextureDescriptor(width, height, GraphicsFormats.From(format, false), depthBits)) { }

    /// <summary>Where drawing goes that names no target of its own; none is the screen.</summary>
    public static RenderTexture? Active
    {
        get => active is { IsAlive: true, IsPooled: false } ? active : null;
        // One that was given back meanwhile would become the target again with its next user.
        set => active = value is { IsPooled: true } ? null : value;
    }

    public RenderTextureDescriptor Descriptor => descriptor;
    public bool AutoMipmaps { get => descriptor.AutoMipmaps; set => descriptor.AutoMipmaps = value; }

    /// <summary>Taken from the pool of temporary ones, to which it must be given back.</summary>
    public bool IsTemporary { get; private init; }

    /// <summary>Lies in the pool, waiting for its next user.</summary>
    public bool IsPooled { get; private set; }

    /// <summary>A texture for a short use, given back with <see cref="GiveBack"/>. What it shows at first is undefined.</summary>
    public static RenderTexture GetTemporary(RenderTextureDescriptor descriptor)
    {
        var texture = TemporaryTextures.Take(descriptor) ?? new RenderTexture(descriptor) { IsTemporary = true };
        texture.IsPooled = false;
        (texture.Filter, texture.Wrap) = (TextureFilter.Bilinear, TextureWrap.Clamp);
        return texture;
    }

    /// <summary>Returns a temporary texture to the pool. Giving it back twice is harmless.</summary>
    public void GiveBack()
    {
        if (!IsTemporary) throw new InvalidOperationException($"{this} is not a temporary texture.");
        if (IsPooled || !IsAlive) return;
        // Or all that names no target would go to its next user's picture.
        if (active == this) active = null;
        IsPooled = true;
        TemporaryTextures.Return(this);
    }

    /// <summary>Frees the graphics memory; the object can be drawn into again and then starts out transparent black.</summary>
    public void ReleaseMemory()
    {
        Release();
        MarkChanged();
    }

    /// <summary>Gives the texture another size and kind; what it showed is lost. Refuses what no texture can have.</summary>
    public bool Recreate(RenderTextureDescriptor wanted)
    {
        var most = Graphics.MaxTextureSize;
        if (wanted.Width < 1 || wanted.Height < 1 || wanted.Width > most || wanted.Height > most ||
            !GraphicsFormats.IsSupported(wanted.Format, FormatUsage.Render)) return false;
        ReleaseMemory();
        descriptor = wanted;
        (Width, Height, GraphicsFormat) = (wanted.Width, wanted.Height, wanted.Format);
        MipCount = wanted.UseMipmaps ? Math.Clamp(wanted.MipCount, 1, LongestMipChain(Width, Height)) : 1;
        return true;
    }
}
