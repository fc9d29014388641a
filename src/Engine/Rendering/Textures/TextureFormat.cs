namespace Vuro.Engine;

/// <summary>How the pixels of a <see cref="Texture2D"/> lie in memory. The numbers are stored in files.</summary>
public enum TextureFormat
{
    Alpha8 = 1,
    ARGB4444 = 2,
    RGB24 = 3,
    RGBA32 = 4,
    ARGB32 = 5,
    RGB565 = 7,
    RGBA4444 = 13,
    BGRA32 = 14,

    /// <summary>16 bits a channel.</summary>
    RGBA64 = 100,

    /// <summary>A float a channel.</summary>
    RGBAFloat = 101,
}
