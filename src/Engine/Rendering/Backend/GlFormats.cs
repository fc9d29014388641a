using Silk.NET.OpenGL;

namespace Vuro.Engine;

/// <summary>The engine's pixel formats in the words of OpenGL.</summary>
internal static class GlFormats
{
    public static InternalFormat Inner(GraphicsFormat format) => format switch
    {
        GraphicsFormat.A8_UNorm or GraphicsFormat.R8_UNorm => InternalFormat.R8,
        GraphicsFormat.R8G8_UNorm or GraphicsFormat.R8G8_SRGB => InternalFormat.RG8,
        GraphicsFormat.R16G16B16A16_UNorm => InternalFormat.Rgba16,
        GraphicsFormat.R16G16B16A16_SFloat => InternalFormat.Rgba16f,
        GraphicsFormat.R32G32B32A32_SFloat => InternalFormat.Rgba32f,
        GraphicsFormat.R16G16_SFloat => InternalFormat.RG16f,
        GraphicsFormat.R32G32_SFloat => InternalFormat.RG32f,
        GraphicsFormat.R16_SFloat => InternalFormat.R16f,
        GraphicsFormat.R32_SFloat => InternalFormat.R32f,
        _ => InternalFormat.Rgba8,
    };

    /// <summary>How the pixels of a readable texture lie in memory.</summary>
    public static (PixelFormat Format, PixelType Type) Outer(TextureFormat format) => format switch
    {
        TextureFormat.Alpha8 => (PixelFormat.Red, PixelType.UnsignedByte),
        TextureFormat.ARGB4444 => (PixelFormat.Bgra, PixelType.UnsignedShort4444Rev),
        TextureFormat.RGB24 => (PixelFormat.Rgb, PixelType.UnsignedByte),
        TextureFormat.ARGB32 => (PixelFormat.Bgra, PixelType.UnsignedInt8888),
        TextureFormat.RGB565 => (PixelFormat.Rgb, PixelType.UnsignedShort565),
        TextureFormat.RGBA4444 => (PixelFormat.Rgba, PixelType.UnsignedShort4444),
        TextureFormat.BGRA32 => (PixelFormat.Bgra, PixelType.UnsignedByte),
        TextureFormat.RGBA64 => (PixelFormat.Rgba, PixelType.UnsignedShort),
        TextureFormat.RGBAFloat => (PixelFormat.Rgba, PixelType.Float),
        _ => (PixelFormat.Rgba, PixelType.UnsignedByte),
    };
}
