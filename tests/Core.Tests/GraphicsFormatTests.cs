namespace Vuro.ToolKit.Core.Tests;

public class GraphicsFormatTests
{
    [Theory]
    [InlineData(GraphicsFormat.R8G8B8A8_UNorm, "R8 G8 B8 A8")]
    [InlineData(GraphicsFormat.B10G11R11_UFloatPack32, "B10 G11 R11")]
    [InlineData(GraphicsFormat.E5B9G9R9_UFloatPack32, "E5 B9 G9 R9")]
    [InlineData(GraphicsFormat.RGBA_DXT5_UNorm, "R0 G0 B0 A0")]
    [InlineData(GraphicsFormat.RGB_A1_ETC2_SRGB, "R0 G0 B0 A0")]
    [InlineData(GraphicsFormat.RG_BC5_UNorm, "R0 G0")]
    [InlineData(GraphicsFormat.None, null)]
    public void Channels_are_read_from_the_name(GraphicsFormat format, string? expected) =>
        Assert.Equal(expected, format.GetChannels() is { } channels ? string.Join(' ', channels.Select(c => $"{c.Letter}{c.Width}")) : null);

    [Theory]
    [InlineData(GraphicsFormat.R8G8B8A8_SRGB, GraphicsFormat.R8G8B8A8_UNorm)]
    [InlineData(GraphicsFormat.RGBA_DXT5_UNorm, GraphicsFormat.R8G8B8A8_UNorm)]
    [InlineData(GraphicsFormat.None, GraphicsFormat.R8G8B8A8_UNorm)]
    [InlineData(GraphicsFormat.A2R10G10B10_UNormPack32, GraphicsFormat.R16G16B16A16_UNorm)]
    [InlineData(GraphicsFormat.R16_SFloat, GraphicsFormat.R16G16B16A16_UNorm)]
    [InlineData(GraphicsFormat.R32_SInt, GraphicsFormat.R32G32B32A32_SFloat)]
    public void A_readable_format_is_as_deep_as_the_source(GraphicsFormat source, GraphicsFormat expected) =>
        Assert.Equal(expected, source.CompatibleReadableFormat());

    [Theory]
    [InlineData(RenderTextureFormat.ARGB32, GraphicsFormat.R8G8B8A8_UNorm, GraphicsFormat.R8G8B8A8_SRGB)]
    [InlineData(RenderTextureFormat.R8, GraphicsFormat.R8_UNorm, GraphicsFormat.R8_UNorm)]
    [InlineData(RenderTextureFormat.R16, GraphicsFormat.R16_SInt, GraphicsFormat.R16_SInt)]
    [InlineData(RenderTextureFormat.BGRA10101010_XR, GraphicsFormat.A2R10G10B10_XRUNormPack32, GraphicsFormat.A2R10G10B10_XRSRGBPack32)]
    [InlineData(RenderTextureFormat.Depth, GraphicsFormat.None, GraphicsFormat.None)]
    public void Formats_go_from_one_naming_to_the_other(RenderTextureFormat render, GraphicsFormat linear, GraphicsFormat srgb)
    {
        Assert.Equal((linear, srgb), (render.ToGraphicsFormat(false), render.ToGraphicsFormat(true)));
        if (linear != GraphicsFormat.None) Assert.Equal((render, render), (linear.ToRenderTextureFormat(), srgb.ToRenderTextureFormat()));
    }
}
