namespace Vuro.Engine;

/// <summary>The engine's pixel formats in the words of OpenGL.</summary>
internal static class GlFormats
{
    public static GlValue Inner(GraphicsFormat format) => format switch
    {
        GraphicsFormat.A8_UNorm or GraphicsFormat.R8_UNorm => GlValue.R8,
        GraphicsFormat.R8G8_UNorm or GraphicsFormat.R8G8_SRGB => GlValue.RG8,
        GraphicsFormat.R16G16B16A16_UNorm => GlValue.Rgba16,
        GraphicsFormat.R16G16B16A16_SFloat => GlValue.Rgba16f,
        GraphicsFormat.R32G32B32A32_SFloat => GlValue.Rgba32f,
        GraphicsFormat.R16G16_SFloat => GlValue.RG16f,
        GraphicsFormat.R32G32_SFloat => GlValue.RG32f,
        GraphicsFormat.R16_SFloat => GlValue.R16f,
        GraphicsFormat.R32_SFloat => GlValue.R32f,
        _ => GlValue.Rgba8,
    };

    /// <summary>How the pixels of a readable texture lie in memory.</summary>
    public static (GlValue Format, GlValue Type) Outer(TextureFormat format) => format switch
    {
        TextureFormat.Alpha8 => (GlValue.Red, GlValue.UnsignedByte),
        TextureFormat.ARGB4444 => (GlValue.Bgra, GlValue.UnsignedShort4444Rev),
        TextureFormat.RGB24 => (GlValue.Rgb, GlValue.UnsignedByte),
        TextureFormat.ARGB32 => (GlValue.Bgra, GlValue.UnsignedInt8888),
        TextureFormat.RGB565 => (GlValue.Rgb, GlValue.UnsignedShort565),
        TextureFormat.RGBA4444 => (GlValue.Rgba, GlValue.UnsignedShort4444),
        TextureFormat.BGRA32 => (GlValue.Bgra, GlValue.UnsignedByte),
        TextureFormat.RGBA64 => (GlValue.Rgba, GlValue.UnsignedShort),
        TextureFormat.RGBAFloat => (GlValue.Rgba, GlValue.Float),
        _ => (GlValue.Rgba, GlValue.UnsignedByte),
    };
}
