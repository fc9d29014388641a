using SkiaSharp;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Takes what was drawn with Skia, whose first row is the top one, over into textures.</summary>
public static class SkiaPixels
{
    /// <param name="picture">Premultiplied, four bytes for a pixel, and of the texture's size.</param>
    public static void CopyTo(this SKBitmap picture, Texture2D texture)
    {
        var from = picture.GetPixelSpan();
        var to = texture.RawData;
        var row = picture.Width * 4;
        for (var y = 0; y < picture.Height; y++) from.Slice(y * row, row).CopyTo(to[((picture.Height - 1 - y) * row)..]);
        texture.Apply();
    }
}
