namespace Vuro.Engine;

/// <summary>All that a <see cref="RenderTexture"/> is made from; equal ones can stand in for each other.</summary>
/// <param name="DepthBits">0 for flat drawing; any other number adds depth and a stencil.</param>
public record struct RenderTextureDescriptor(int Width, int Height, GraphicsFormat Format = GraphicsFormat.R8G8B8A8_UNorm, int DepthBits = 0)
{
    public int MipCount { get; set; } = 1;
    public bool UseMipmaps { get; set; }

    /// <summary>Makes the smaller copies anew whenever something was drawn.</summary>
    public bool AutoMipmaps { get; set; }

    /// <summary>A mark in the name of the format; no colour is ever converted.</summary>
    public bool Srgb
    {
        readonly get => GraphicsFormats.IsSrgb(Format);
        set
        {
            var kind = GraphicsFormats.ToRenderTextureFormat(Format);
            if (Enum.IsDefined(kind)) Format = GraphicsFormats.From(kind, value);
        }
    }
}
