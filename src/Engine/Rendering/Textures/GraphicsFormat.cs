namespace Vuro.Engine;

/// <summary>Every pixel format by its channels with their bits, then the kind of number. Code reads these names.</summary>
public enum GraphicsFormat
{
    None,
    A8_UNorm,
    R8_UNorm, R8_SInt,
    R8G8_UNorm, R8G8_SRGB,
    R8G8B8_UNorm, R8G8B8_SRGB,
    R8G8B8A8_UNorm, R8G8B8A8_SRGB,
    B8G8R8A8_UNorm, B8G8R8A8_SRGB,
    A8R8G8B8_UNorm, A8R8G8B8_SRGB,
    R4G4B4A4_UNormPack16, A4R4G4B4_UNormPack16, R5G6B5_UNormPack16, A1R5G5B5_UNormPack16,
    A2R10G10B10_UNormPack32, A2R10G10B10_XRUNormPack32, A2R10G10B10_XRSRGBPack32,
    R10G10B10_XRUNormPack32, R10G10B10_XRSRGBPack32,
    B10G11R11_UFloatPack32, E5B9G9R9_UFloatPack32,
    R16_SInt, R16_SFloat,
    R16G16_UNorm, R16G16_SFloat,
    R16G16B16A16_UNorm, R16G16B16A16_UInt, R16G16B16A16_SFloat,
    R32_SInt, R32_SFloat,
    R32G32_SInt, R32G32_SFloat,
    R32G32B32A32_SInt, R32G32B32A32_SFloat,
    R_BC4_UNorm, RG_BC5_UNorm,
    RGBA_DXT5_UNorm, RGBA_DXT5_SRGB,
    RGB_A1_ETC2_UNorm, RGB_A1_ETC2_SRGB,
    RGBA_ASTC4X4_UNorm, RGBA_ASTC4X4_SRGB,
}

/// <summary>What a pixel format is asked to serve for.</summary>
public enum FormatUsage
{
    Sample,
    Render,

    /// <summary>Copying pixels of a drawing into a readable texture.</summary>
    ReadPixels,

    /// <summary>Getting the colours of a readable texture.</summary>
    GetPixels,
}
