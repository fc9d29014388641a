using Vuro.ToolKit.Core.Engine.Utilities.Maths;
using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Reads the pixels of any texture, and draws into render textures.</summary>
public static class TextureExtensions
{
    private const int AllMipmaps = 32;
    private static readonly Func<Texture2D, Color[]> ReadColors = static t => t.GetPixels();
    private static readonly Func<Texture2D, Color32[]> ReadColors32 = static t => t.GetPixels32();

    public static Int2D Size2D(this Texture texture) => new(texture.Width, texture.Height);

    /// <summary>Whether it belongs to the engine's pool of temporary textures.</summary>
    public static bool IsTemporary(this RenderTexture renderTexture) => renderTexture.IsTemporary;

    /// <summary>Another size, without the old pixels; false when there is no such texture.</summary>
    public static bool Reinitialize(this Texture2D texture, int width, int height) => texture.Resize(width, height);

    /// <summary>Another size and, where given, another kind, without the old picture; false when there is no such texture.</summary>
    public static bool Reinitialize(this RenderTexture renderTexture, int width, int height, int? depth = null, GraphicsFormat? format = null, bool? useMipMap = null)
    {
        var old = renderTexture.Descriptor;
        return renderTexture.Recreate(old with
        {
            Width = width,
            Height = height,
            DepthBits = depth ?? old.DepthBits,
            Format = format ?? old.Format,
            UseMipmaps = useMipMap ?? old.UseMipmaps,
            MipCount = useMipMap == true && !old.UseMipmaps ? AllMipmaps : old.MipCount,
        });
    }

    /// <summary>Takes over the pixels of a render texture.</summary>
    /// <param name="mipmaps">Whether smaller copies follow; none leaves the new pixels to be applied by the caller.</param>
    /// <param name="makeNoLongerReadable">Whether only the graphics keep them; none as above.</param>
    /// <param name="resize">Follow the size of the render texture, which must otherwise be large enough.</param>
    public static void Read(this Texture2D texture, RenderTexture renderTexture, bool? mipmaps = true, bool? makeNoLongerReadable = false, bool resize = true)
    {
        if (resize && texture.Size2D() != renderTexture.Size2D()) texture.Reinitialize(renderTexture.Width, renderTexture.Height);
        Graphics.ReadPixels(renderTexture, new Rect(0, 0, texture.Width, texture.Height), texture);
        if (mipmaps is { } update && makeNoLongerReadable is { } drop) texture.Apply(update, drop);
    }

    public static Texture2D ToTexture2D(this RenderTexture renderTexture, TextureFormat format, bool mipChain, bool linear = false) =>
        renderTexture.ToTexture2D(format, mipChain ? AllMipmaps : 1, linear);

    /// <summary>A new readable texture with the same picture.</summary>
    public static Texture2D ToTexture2D(this RenderTexture renderTexture, TextureFormat format, int mipmapCount = AllMipmaps, bool linear = false)
    {
        var texture = new Texture2D(renderTexture.Width, renderTexture.Height, format, mipmapCount, linear);
        texture.Read(renderTexture);
        return texture;
    }

    public static Texture2D ToTexture2D(this RenderTexture renderTexture, GraphicsFormat format, bool mipChain) =>
        renderTexture.ToTexture2D(format, mipChain ? AllMipmaps : 1);

    /// <summary>As above, in the nearest format that can be read back.</summary>
    public static Texture2D ToTexture2D(this RenderTexture renderTexture, GraphicsFormat format, int mipmapCount = 1)
    {
        var texture = new Texture2D(renderTexture.Width, renderTexture.Height, format.CompatibleReadableFormat(), mipmapCount);
        texture.Read(renderTexture);
        return texture;
    }

    public static Color[] GetColors(this Texture texture) => texture.GetColors(texture.GraphicsFormat, ReadColors);

    public static Color32[] GetColors32(this Texture texture) => texture.GetColors(GraphicsFormat.R8G8B8A8_SRGB, ReadColors32);

    /// <summary>Hands the callback a texture whose pixels can be read: this one, or a copy that is gone afterwards.</summary>
    public static T GetColors<T>(this Texture texture, GraphicsFormat format, Func<Texture2D, T> callback)
    {
        if (texture is Texture2D { IsAlive: true } readable)
            try
            {
                return callback(readable);
            }
            catch (TextureNotReadableException)
            {
                // Its pixels are only where it is drawn from; they come back through a copy.
            }
        format = format.CompatibleReadableFormat();
        var copy = texture is RenderTexture drawn ? drawn.ToTexture2D(format, mipChain: false) : CopyThroughGraphics(texture, format);
        try
        {
            return callback(copy);
        }
        finally
        {
            copy.Dispose();
        }
    }

    /// <summary>Makes the texture the active target until the result is disposed.</summary>
    /// <param name="color">Fills it first; none keeps what it shows.</param>
    public static RenderTextureActivator Activate(this RenderTexture? renderTexture, Color? color = null)
    {
        RenderTextureActivator.Instance.Activate(renderTexture, color);
        return RenderTextureActivator.Instance;
    }

    /// <summary>Fills the texture with transparent black.</summary>
    public static void Clear(this RenderTexture renderTexture) => renderTexture.Clear(Color.Clear);

    public static void Clear(this RenderTexture renderTexture, Color color) => Graphics.Clear(renderTexture, color);

    /// <summary>Draws a texture over the whole of another.</summary>
    public static void Blit(this RenderTexture renderTexture, Color? background, Texture? texture, Material? material, int pass = -1) =>
        renderTexture.Blit(Rect.Unit, background, texture, material, pass);

    /// <summary>Draws a texture over a part of another.</summary>
    /// <param name="rect">The part, in 0..1 of the target; it may reach beyond.</param>
    /// <param name="background">Fills the whole target first; none keeps what it shows.</param>
    /// <param name="pass">-1 draws with every pass of the material.</param>
    public static void Blit(this RenderTexture renderTexture, Rect rect, Color? background, Texture? texture, Material? material, int pass = -1)
    {
        using (renderTexture.Activate(background)) GLHelper.DrawQuad(rect, texture, material, pass, view: Rect.Unit);
    }

    private static Texture2D CopyThroughGraphics(Texture texture, GraphicsFormat format)
    {
        var drawn = MakeTexture.Temporary.RenderTexture(texture, format);
        try
        {
            return drawn.ToTexture2D(format, mipChain: false);
        }
        finally
        {
            drawn.Dispose();
        }
    }
}

/// <summary>
/// Makes a texture the active target for a while: <c>using (texture.Activate()) ...</c>. One object serves all such scopes,
/// which nest; each gives back the target before it, unless that was destroyed meanwhile.
/// </summary>
public sealed class RenderTextureActivator : IDisposable
{
    private readonly Stack<RenderTexture?> before = new();

    public static RenderTextureActivator Instance { get; } = new();

    /// <param name="color">Fills the target first; none keeps what it shows.</param>
    public void Activate(RenderTexture? renderTexture, Color? color = null)
    {
        if (color is { } fill) Graphics.Clear(renderTexture, fill);
        before.Push(RenderTexture.Active);
        RenderTexture.Active = renderTexture;
    }

    /// <summary>Ends the innermost scope.</summary>
    public void Dispose() => RenderTexture.Active = before.Pop();
}
