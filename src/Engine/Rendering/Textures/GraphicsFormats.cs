/*
 * Translates pixel formats between GraphicsFormat and the two older-style enumerations,
 * RenderTextureFormat and TextureFormat, and answers questions about them. The switches that map
 * to and from drawing targets are the base: support for drawing is read off them, so a format
 * counts as drawable when it has a way back to a defined RenderTextureFormat. The search for a
 * TextureFormat runs its own switch in reverse instead of keeping a second table. Nothing here
 * holds state.
 */
namespace Vuro.Engine;

/// <summary>What this engine knows about pixel formats.</summary>
public static class GraphicsFormats
{
    /// <summary>The answer for a format that this engine has no counterpart for; not a member of the enumeration.</summary>
    public const GraphicsFormat Unknown = (GraphicsFormat)(-1);

    /// <summary>
    /// The srgb wish counts only for the 8-bit kinds with two or four channels; R8, the 16-bit and
    /// the float kinds drop it silently. Default and DefaultHDR share results with ARGB32 and
    /// ARGBHalf, so the way back yields those two instead.
    /// </summary>
    public static GraphicsFormat From(RenderTextureFormat format, bool srgb) => format switch
    {
        RenderTextureFormat.ARGB32 or RenderTextureFormat.Default => srgb ? GraphicsFormat.R8G8B8A8_SRGB : GraphicsFormat.R8G8B8A8_UNorm,
        RenderTextureFormat.BGRA32 => srgb ? GraphicsFormat.B8G8R8A8_SRGB : GraphicsFormat.B8G8R8A8_UNorm,
        RenderTextureFormat.R8 => GraphicsFormat.R8_UNorm,
        RenderTextureFormat.RG16 => srgb ? GraphicsFormat.R8G8_SRGB : GraphicsFormat.R8G8_UNorm,
        RenderTextureFormat.ARGB64 => GraphicsFormat.R16G16B16A16_UNorm,
        RenderTextureFormat.ARGBHalf or RenderTextureFormat.DefaultHDR => GraphicsFormat.R16G16B16A16_SFloat,
        RenderTextureFormat.ARGBFloat => GraphicsFormat.R32G32B32A32_SFloat,
        RenderTextureFormat.RGHalf => GraphicsFormat.R16G16_SFloat,
        RenderTextureFormat.RGFloat => GraphicsFormat.R32G32_SFloat,
        RenderTextureFormat.RHalf => GraphicsFormat.R16_SFloat,
        RenderTextureFormat.RFloat => GraphicsFormat.R32_SFloat,
        RenderTextureFormat.Depth or RenderTextureFormat.Shadowmap => GraphicsFormat.None,
        _ => Unknown,
    };

    /// <summary>The kind of drawing target with such pixels, or a value outside the enumeration.</summary>
    public static RenderTextureFormat ToRenderTextureFormat(GraphicsFormat format) => format switch
    {
        GraphicsFormat.R8G8B8A8_UNorm or GraphicsFormat.R8G8B8A8_SRGB => RenderTextureFormat.ARGB32,
        GraphicsFormat.B8G8R8A8_UNorm or GraphicsFormat.B8G8R8A8_SRGB => RenderTextureFormat.BGRA32,
        GraphicsFormat.R8_UNorm => RenderTextureFormat.R8,
        GraphicsFormat.R8G8_UNorm or GraphicsFormat.R8G8_SRGB => RenderTextureFormat.RG16,
        GraphicsFormat.R16G16B16A16_UNorm => RenderTextureFormat.ARGB64,
        GraphicsFormat.R16G16B16A16_SFloat => RenderTextureFormat.ARGBHalf,
        GraphicsFormat.R32G32B32A32_SFloat => RenderTextureFormat.ARGBFloat,
        GraphicsFormat.R16G16_SFloat => RenderTextureFormat.RGHalf,
        GraphicsFormat.R32G32_SFloat => RenderTextureFormat.RGFloat,
        GraphicsFormat.R16_SFloat => RenderTextureFormat.RHalf,
        GraphicsFormat.R32_SFloat => RenderTextureFormat.RFloat,
        _ => (RenderTextureFormat)(-1),
    };

    /// <summary>
    /// Unlike the overload for drawing targets, this throws for a format without an arm.
    /// ToTextureFormat calls it for each member of TextureFormat, so a new member needs an arm here
    /// or that search can fail on reaching it.
    /// </summary>
    public static GraphicsFormat From(TextureFormat format, bool srgb) => format switch
    {
        TextureFormat.Alpha8 => GraphicsFormat.A8_UNorm,
        TextureFormat.ARGB4444 => GraphicsFormat.A4R4G4B4_UNormPack16,
        TextureFormat.RGB24 => srgb ? GraphicsFormat.R8G8B8_SRGB : GraphicsFormat.R8G8B8_UNorm,
        TextureFormat.RGBA32 => srgb ? GraphicsFormat.R8G8B8A8_SRGB : GraphicsFormat.R8G8B8A8_UNorm,
        TextureFormat.ARGB32 => srgb ? GraphicsFormat.A8R8G8B8_SRGB : GraphicsFormat.A8R8G8B8_UNorm,
        TextureFormat.RGB565 => GraphicsFormat.R5G6B5_UNormPack16,
        TextureFormat.RGBA4444 => GraphicsFormat.R4G4B4A4_UNormPack16,
        TextureFormat.BGRA32 => srgb ? GraphicsFormat.B8G8R8A8_SRGB : GraphicsFormat.B8G8R8A8_UNorm,
        TextureFormat.RGBA64 => GraphicsFormat.R16G16B16A16_UNorm,
        TextureFormat.RGBAFloat => GraphicsFormat.R32G32B32A32_SFloat,
        _ => throw new ArgumentException($"There is no texture format {format}."),
    };

    /// <summary>Only a mark that callers may test: no colour is ever converted.</summary>
    public static bool IsSrgb(GraphicsFormat format) => format.ToString().Contains("SRGB");

    public static bool HasAlpha(GraphicsFormat format)
    {
        // Reads the member's name, so renaming one can change the answer. R8G8B8A8_UNorm has its A
        // before the first underscore; RGB_A1_ETC2_UNorm has only RGB there and is caught by the
        // second test.
        var name = format.ToString();
        return format != GraphicsFormat.None && name.Split('_')[0].Contains('A') || name.Contains("_A1_");
    }

    /// <summary>
    /// Depth and Shadowmap become None, which has no way back, so they count as unsupported.
    /// </summary>
    public static bool IsSupported(RenderTextureFormat format) =>
        Enum.IsDefined(format) && IsSupported(From(format, false), FormatUsage.Render);

    /// <summary>
    /// Sampling accepts a drawable format or one with a positive texel size; both ways of reading
    /// pixels need the size.
    /// </summary>
    public static bool IsSupported(GraphicsFormat format, FormatUsage usage) => usage switch
    {
        FormatUsage.Render => Enum.IsDefined(ToRenderTextureFormat(format)),
        FormatUsage.Sample => Enum.IsDefined(ToRenderTextureFormat(format)) || Texels.SizeOf(format) > 0,
        _ => Texels.SizeOf(format) > 0,
    };

    internal static TextureFormat ToTextureFormat(GraphicsFormat format)
    {
        // Trying both srgb values lets R8G8B8A8_SRGB find RGBA32, but the result no longer tells
        // the two variants apart.
        foreach (var candidate in Enum.GetValues<TextureFormat>())
            if (From(candidate, false) == format || From(candidate, true) == format)
                return candidate;
        // Being drawable is not enough: R8_UNorm ends here.
        throw new ArgumentException($"A readable texture cannot hold {format}.");
    }
}
