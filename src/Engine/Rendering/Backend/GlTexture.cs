using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>What the graphics side holds for one texture. Whoever drops it without freeing it loses nothing: the collector does.</summary>
internal sealed class GlTexture
{
    /// <summary>Names to delete when the graphics are next at hand; filled from any thread.</summary>
    public static readonly ConcurrentQueue<(uint Texture, uint Framebuffer, uint Stencil)> Discarded = new();

    public uint Texture, Framebuffer, Stencil;

    ~GlTexture() => Free();

    public void Free()
    {
        GC.SuppressFinalize(this);
        if (Texture != 0) Discarded.Enqueue((Texture, Framebuffer, Stencil));
        Texture = Framebuffer = Stencil = 0;
    }
}
