using System.Numerics;

namespace Vuro.Engine;

/// <summary>All calls of OpenGL go through here.</summary>
internal sealed class GlDevice
{
    public static GlDevice? Current { get; private set; }

    private GlDevice() { }

    public int MaxTextureSize { get; }
    public string Name { get; } = "";
    public string Version { get; } = "";

    public void Draw(in DrawCall call) => throw new NotSupportedException();
    public void Clear(RenderTexture? target, Color color, Rect? clip) => throw new NotSupportedException();
    public void Copy(Texture source, RenderTexture target, Vector2 scale, Vector2 offset) => throw new NotSupportedException();
    public void ReadPixels(RenderTexture? from, int left, int bottom, int width, int height, Texture2D into, int x, int y) => throw new NotSupportedException();
}
