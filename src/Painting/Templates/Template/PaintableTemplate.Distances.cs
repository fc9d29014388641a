namespace Vuro.ToolKit.Painting;

public sealed partial class PaintableTemplate
{
    /// <summary>The three distances at a pixel of the texture.</summary>
    /// <param name="clamp">Places outside give the nearest pixel, else nothing: all zero.</param>
    public Color ReadSdf(int x, int y, bool clamp)
    {
        if (FinalTexture is not { } texture) return Color.Clear;
        if (!clamp && ((uint)x >= (uint)texture.Width || (uint)y >= (uint)texture.Height)) return Color.Clear;
        var at = (Math.Clamp(y, 0, texture.Height - 1) * texture.Width + Math.Clamp(x, 0, texture.Width - 1)) * 3;
        var pixels = FinalPixels;
        return new Color(pixels[at] / 255f, pixels[at + 1] / 255f, pixels[at + 2] / 255f);
    }

    /// <summary>The three distances at a place in 0 to 1, smoothly between the pixels.</summary>
    /// <param name="clamp">Places outside give the nearest border, else opaque black.</param>
    public Color ReadSdf(Vector2 uv, bool clamp)
    {
        if (!clamp && !(uv.X is >= 0 and <= 1 && uv.Y is >= 0 and <= 1)) return Color.Black;
        if (FinalTexture is not { } texture) return Color.Clear;
        var (pixelX, pixelY) = (uv.X * texture.Width - 0.5f, uv.Y * texture.Height - 0.5f);
        var (x, y) = ((int)MathF.Floor(pixelX), (int)MathF.Floor(pixelY));
        return Color.Lerp(
            Color.Lerp(ReadSdf(x, y, true), ReadSdf(x + 1, y, true), pixelX - x),
            Color.Lerp(ReadSdf(x, y + 1, true), ReadSdf(x + 1, y + 1, true), pixelX - x), pixelY - y);
    }
}
