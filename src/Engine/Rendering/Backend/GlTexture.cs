using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>What the graphics side holds for one texture. Whoever drops it without freeing it loses nothing: the collector does.</summary>
internal sealed class GlTexture
{
    /// <summary>Names to delete when the graphics are next at hand; filled from any thread.</summary>
    public static readonly ConcurrentQueue<(uint Texture, uint Framebuffer, uint Stencil)> Discarded = new();

    /// <summary>The last two only where something was drawn into it, or with a stencil.</summary>
    public uint Texture, Framebuffer, Stencil;

    /// <summary>As last uploaded.</summary>
    public int Width, Height;

    public long Version;
    public TextureFilter Filter;
    public TextureWrap Wrap;
    public bool AreMipmapsStale;

    ~GlTexture() => Free();

    public void Free()
    {
        GC.SuppressFinalize(this);
        if (Texture != 0) Discarded.Enqueue((Texture, Framebuffer, Stencil));
        Texture = Framebuffer = Stencil = 0;
    }
}
