using Vuro.ToolKit.Core.Net.Utils;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Pixel formats: from one naming to the other, their channels, and which can be read back.</summary>
public static class GraphicsFormatExtensions
{
    // For what the engine has no answer to: linear, then sRGB.
    private static readonly (RenderTextureFormat Render, GraphicsFormat Linear, GraphicsFormat Srgb)[] Known =
    [
        (RenderTextureFormat.ARGB32, GraphicsFormat.R8G8B8A8_UNorm, GraphicsFormat.R8G8B8A8_SRGB),
        (RenderTextureFormat.Depth, GraphicsFormat.None, GraphicsFormat.None),
        (RenderTextureFormat.ARGBHalf, GraphicsFormat.R16G16B16A16_SFloat, GraphicsFormat.R16G16B16A16_SFloat),
        (RenderTextureFormat.Shadowmap, GraphicsFormat.None, GraphicsFormat.None),
        (RenderTextureFormat.RGB565, GraphicsFormat.R5G6B5_UNormPack16, GraphicsFormat.R5G6B5_UNormPack16),
        (RenderTextureFormat.ARGB4444, GraphicsFormat.R4G4B4A4_UNormPack16, GraphicsFormat.R4G4B4A4_UNormPack16),
        (RenderTextureFormat.ARGB1555, GraphicsFormat.A1R5G5B5_UNormPack16, GraphicsFormat.A1R5G5B5_UNormPack16),
        (RenderTextureFormat.Default, GraphicsFormat.None, GraphicsFormat.None),
        (RenderTextureFormat.ARGB2101010, GraphicsFormat.A2R10G10B10_UNormPack32, GraphicsFormat.A2R10G10B10_UNormPack32),
        (RenderTextureFormat.DefaultHDR, GraphicsFormat.None, GraphicsFormat.None),
        (RenderTextureFormat.ARGB64, GraphicsFormat.R16G16B16A16_UNorm, GraphicsFormat.R16G16B16A16_UNorm),
        (RenderTextureFormat.ARGBFloat, GraphicsFormat.R32G32B32A32_SFloat, GraphicsFormat.R32G32B32A32_SFloat),
        (RenderTextureFormat.RGFloat, GraphicsFormat.R32G32_SFloat, GraphicsFormat.R32G32_SFloat),
        (RenderTextureFormat.RGHalf, GraphicsFormat.R16G16_SFloat, GraphicsFormat.R16G16_SFloat),
        (RenderTextureFormat.RFloat, GraphicsFormat.R32_SFloat, GraphicsFormat.R32_SFloat),
        (RenderTextureFormat.RHalf, GraphicsFormat.R16_SFloat, GraphicsFormat.R16_SFloat),
        (RenderTextureFormat.R8, GraphicsFormat.R8_SInt, GraphicsFormat.R8_SInt),
        (RenderTextureFormat.ARGBInt, GraphicsFormat.R32G32B32A32_SInt, GraphicsFormat.R32G32B32A32_SInt),
        (RenderTextureFormat.RGInt, GraphicsFormat.R32G32_SInt, GraphicsFormat.R32G32_SInt),
        (RenderTextureFormat.RInt, GraphicsFormat.R32_SInt, GraphicsFormat.R32_SInt),
        (RenderTextureFormat.BGRA32, GraphicsFormat.B8G8R8A8_UNorm, GraphicsFormat.B8G8R8A8_SRGB),
        (RenderTextureFormat.RGB111110Float, GraphicsFormat.B10G11R11_UFloatPack32, GraphicsFormat.B10G11R11_UFloatPack32),
        (RenderTextureFormat.RG32, GraphicsFormat.R16G16_UNorm, GraphicsFormat.R16G16_UNorm),
        (RenderTextureFormat.RGBAUShort, GraphicsFormat.R16G16B16A16_UInt, GraphicsFormat.R16G16B16A16_UInt),
        (RenderTextureFormat.RG16, GraphicsFormat.R8G8_UNorm, GraphicsFormat.R8G8_SRGB),
        (RenderTextureFormat.BGRA10101010_XR, GraphicsFormat.A2R10G10B10_XRUNormPack32, GraphicsFormat.A2R10G10B10_XRSRGBPack32),
        (RenderTextureFormat.BGR101010_XR, GraphicsFormat.R10G10B10_XRUNormPack32, GraphicsFormat.R10G10B10_XRSRGBPack32),
        (RenderTextureFormat.R16, GraphicsFormat.R16_SInt, GraphicsFormat.R16_SInt),
    ];

    private static readonly Dictionary<GraphicsFormat, IReadOnlyList<Channel>> ChannelLayouts = [];

    public static bool IsSRGBFormat(this GraphicsFormat format) => GraphicsFormats.IsSrgb(format);

    public static bool HasAlphaChannel(this GraphicsFormat format) => GraphicsFormats.HasAlpha(format);

    /// <summary>The pixel format of a kind of render texture: the engine's answer or, where it has none, the table's.</summary>
    public static GraphicsFormat ToGraphicsFormat(this RenderTextureFormat format, bool sRGB)
    {
        var answer = GraphicsFormats.From(format, sRGB);
        if (Enum<GraphicsFormat>.HasValue(answer)) return answer;
        foreach (var row in Known)
            if (row.Render == format && row.Linear != GraphicsFormat.None)
                return sRGB ? row.Srgb : row.Linear;
        return answer;
    }

    /// <summary>The way back, by the same rule.</summary>
    public static RenderTextureFormat ToRenderTextureFormat(this GraphicsFormat format)
    {
        var answer = GraphicsFormats.ToRenderTextureFormat(format);
        if (Enum<RenderTextureFormat>.HasValue(answer) || format == GraphicsFormat.None) return answer;
        foreach (var row in Known)
            if (row.Linear == format || row.Srgb == format)
                return row.Render;
        return answer;
    }

    public static bool IsSupported(this RenderTextureFormat format) => GraphicsFormats.IsSupported(format);

    public static bool IsSupported(this GraphicsFormat format, FormatUsage usage) => GraphicsFormats.IsSupported(format, usage);

    /// <summary>The bits of the widest channel, or the fallback when the format does not tell.</summary>
    public static int MaxChannelBits(this GraphicsFormat format, int fallback = 0) =>
        GetChannels(format)?.Max(c => c.Width) is > 0 and var most ? most : fallback;

    /// <summary>The channels in the order of the format's name; null when it has none.</summary>
    public static IReadOnlyList<Channel>? GetChannels(this GraphicsFormat format)
    {
        if (ChannelLayouts.TryGetValue(format, out var known)) return known;
        var channels = ParseChannels(format);
        if (channels != null) ChannelLayouts.Add(format, channels);
        return channels;
    }

    /// <summary>A format that can be drawn, read back and looked at, with channels as deep as the given one's where possible.</summary>
    public static GraphicsFormat CompatibleReadableFormat(this GraphicsFormat format)
    {
        var bits = format.MaxChannelBits();
        if (bits > 16 && GraphicsFormat.R32G32B32A32_SFloat.IsReadableFormat()) return GraphicsFormat.R32G32B32A32_SFloat;
        if (bits > 8 && GraphicsFormat.R16G16B16A16_UNorm.IsReadableFormat()) return GraphicsFormat.R16G16B16A16_UNorm;
        return GraphicsFormat.R8G8B8A8_UNorm;
    }

    public static bool IsReadableFormat(this GraphicsFormat format) =>
        format.IsSupported(FormatUsage.Render) && format.IsSupported(FormatUsage.Sample) &&
        format.IsSupported(FormatUsage.ReadPixels) && format.IsSupported(FormatUsage.GetPixels);

    // Letters and widths stand before the first underscore, as in R8G8B8A8_UNorm; compressed formats name letters only.
    private static List<Channel>? ParseChannels(GraphicsFormat format)
    {
        var name = format.ToString();
        var end = name.IndexOf('_');
        if (end <= 0) return null;
        var channels = new List<Channel>();
        for (var i = 0; i < end;)
        {
            var letter = char.ToUpperInvariant(name[i++]);
            var width = 0;
            while (i < end && char.IsAsciiDigit(name[i])) width = width * 10 + name[i++] - '0';
            channels.Add(new Channel(letter, width));
        }
        if (format.HasAlphaChannel() && channels.TrueForAll(c => c.Letter != 'A')) channels.Add(new Channel('A', 0));
        return channels;
    }
}

/// <summary>One channel of a pixel format: its upper-case letter and its bits, 0 when the format does not tell.</summary>
public readonly record struct Channel(char Letter, int Width);
