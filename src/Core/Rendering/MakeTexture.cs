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

/// <summary>Render textures from a few flags, and the flags that a texture was made with.</summary>
public static class MakeTextureExtensions
{
    private const int AllMipmaps = 32;

    public static bool IsTemporary(this MakeTexture flags) => (flags & MakeTexture.Temporary) != 0;
    public static bool IsSrgb(this MakeTexture flags) => (flags & MakeTexture.Srgb) != 0;
    public static bool IsFiltered(this MakeTexture flags) => (flags & MakeTexture.Filtered) != 0;
    public static bool IsRepeating(this MakeTexture flags) => (flags & MakeTexture.Repeating) != 0;
    public static bool IsMipmapped(this MakeTexture flags) => (flags & MakeTexture.Mipmapped) != 0;
    public static bool IsAutoUpdated(this MakeTexture flags) => (flags & MakeTexture.AutoUpdated) != 0;

    public static int MipmapCount(this MakeTexture flags, int mipmapLimit) => flags.IsMipmapped() ? Math.Max(mipmapLimit, 1) : 1;

    public static RenderTextureDescriptor RenderTextureDescriptor(this MakeTexture flags, int width, int height, GraphicsFormat format, int depth = 0, int mipmapLimit = AllMipmaps) =>
        new(width, height, format, depth)
        {
            MipCount = flags.MipmapCount(mipmapLimit),
            AutoMipmaps = flags.IsAutoUpdated(),
            UseMipmaps = flags.IsMipmapped(),
            Srgb = flags.IsSrgb(),
        };

    public static RenderTextureDescriptor RenderTextureDescriptor(this MakeTexture flags, int width, int height, RenderTextureFormat format, int depth = 0, int mipmapLimit = AllMipmaps) =>
        flags.RenderTextureDescriptor(width, height, format.ToGraphicsFormat(flags.IsSrgb()), depth, mipmapLimit);

    public static RenderTexture RenderTexture(this MakeTexture flags, RenderTextureDescriptor descriptor) =>
        flags.Apply(flags.IsTemporary() ? Vuro.Engine.RenderTexture.GetTemporary(descriptor) : new RenderTexture(descriptor));

    public static RenderTexture RenderTexture(this MakeTexture flags, int width, int height, GraphicsFormat format, int depth = 0, int mipmapLimit = AllMipmaps) =>
        flags.RenderTexture(flags.RenderTextureDescriptor(width, height, format, depth, mipmapLimit));

    public static RenderTexture RenderTexture(this MakeTexture flags, int width, int height, RenderTextureFormat format = RenderTextureFormat.ARGB32, int depth = 0, int mipmapLimit = AllMipmaps) =>
        flags.RenderTexture(flags.RenderTextureDescriptor(width, height, format, depth, mipmapLimit));

    /// <summary>A copy of a texture in the nearest format that can be drawn into.</summary>
    /// <param name="copySettings">Take the texture's own settings in place of the flags, all but <see cref="MakeTexture.Temporary"/>.</param>
    public static RenderTexture RenderTexture(this MakeTexture flags, Texture texture, bool copySettings = false)
    {
        var format = texture.GraphicsFormat.ToRenderTextureFormat();
        return flags.RenderTexture(texture, format.IsSupported() ? format : RenderTextureFormat.ARGB32, copySettings);
    }

    public static RenderTexture RenderTexture(this MakeTexture flags, Texture texture, RenderTextureFormat format, bool copySettings = false) =>
        flags.RenderTexture(texture, format.ToGraphicsFormat(flags.IsSrgb()), copySettings);

    public static RenderTexture RenderTexture(this MakeTexture flags, Texture texture, GraphicsFormat format, bool copySettings = false)
    {
        if (copySettings) flags = texture.Extract() | flags & MakeTexture.Temporary;
        var copy = flags.RenderTexture(texture.Width, texture.Height, format);
        Graphics.Copy(texture, copy);
        return copy;
    }

    /// <summary>Sets filter, wrap and the renewal of smaller copies on any texture, and returns it.</summary>
    public static T Apply<T>(this MakeTexture flags, T texture) where T : Texture
    {
        texture.Filter = !flags.IsFiltered() ? TextureFilter.Point : texture.MipCount < 2 ? TextureFilter.Bilinear : TextureFilter.Trilinear;
        texture.Wrap = flags.IsRepeating() ? TextureWrap.Repeat : TextureWrap.Clamp;
        if (texture is RenderTexture target) target.AutoMipmaps = flags.IsAutoUpdated();
        return texture;
    }

    /// <summary>The flags that describe a texture.</summary>
    public static MakeTexture Extract(this Texture texture, bool useTemporary = false)
    {
        var flags = MakeTexture.DataBuffer;
        if (texture.GraphicsFormat.IsSRGBFormat()) flags |= MakeTexture.Srgb;
        if (texture.Filter != TextureFilter.Point) flags |= MakeTexture.Filtered;
        if (texture.Wrap == TextureWrap.Repeat) flags |= MakeTexture.Repeating;
        if (texture.MipCount > 1) flags |= MakeTexture.Mipmapped;
        if (texture is not RenderTexture target) return flags;
        if (target.AutoMipmaps) flags |= MakeTexture.AutoUpdated;
        if (useTemporary && target.IsTemporary) flags |= MakeTexture.Temporary;
        return flags;
    }
}
