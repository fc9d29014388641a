namespace Vuro.ToolKit.Core.Engine.Utilities.Rendering;

/// <summary>How a render texture is made.</summary>
[Flags]
public enum MakeTexture
{
    /// <summary>Plain data: neither filtered nor repeating.</summary>
    DataBuffer = 0,

    /// <summary>For a short use, from the engine's pool.</summary>
    Temporary = 1,

    Srgb = 2,

    /// <summary>Read smoothly between its pixels.</summary>
    Filtered = 4,

    Repeating = 8,

    /// <summary>With smaller copies of itself.</summary>
    Mipmapped = 16,

    /// <summary>The smaller copies follow each drawing.</summary>
    AutoUpdated = 32,

    AutoMipmapped = Mipmapped | AutoUpdated,
    Default = Srgb | Filtered | Repeating,
}
