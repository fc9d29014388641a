using SkiaSharp;

namespace Vuro.Engine;

/// <summary>Pictures as the files that people know: PNG and JPEG in, PNG out.</summary>
public static class PictureFile
{
    private const int AllMipmaps = 32;

    /// <summary>A readable texture with the file's picture; null when it is none.</summary>
    public static Texture2D? Read(ReadOnlySpan<byte> file)
    {
        // Small beside the pixels, which are made only when somebody needs them.
        var kept = file.ToArray();
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec == null ? null : new Texture2D(codec.Info.Width, codec.Info.Height, TextureFormat.RGBA32, AllMipmaps, pixels => Decode(kept, pixels));
    }

    private static void Decode(byte[] file, Span<byte> pixels)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        var layout = Layout(codec.Info.Width, codec.Info.Height);
        using var bitmap = SKBitmap.Decode(codec, layout);
        if (bitmap == null)
        {
            EngineLog.Error("A picture file is damaged and stays empty.");
            pixels.Clear();
        }
        else
            for (var y = 0; y < layout.Height; y++)
                bitmap.GetPixelSpan().Slice((layout.Height - 1 - y) * bitmap.RowBytes, layout.RowBytes).CopyTo(pixels[(y * layout.RowBytes)..]);
    }

    /// <summary>The texture as a PNG file.</summary>
    public static byte[] Write(Texture2D texture)
    {
        var pixels = texture.GetPixels32();
        using var bitmap = new SKBitmap(Layout(texture.Width, texture.Height));
        for (var y = 0; y < texture.Height; y++)
            MemoryMarshal.AsBytes(pixels.AsSpan((texture.Height - 1 - y) * texture.Width, texture.Width))
                .CopyTo(bitmap.GetPixelSpan()[(y * bitmap.RowBytes)..]);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    // Without a colour space: colours stay the numbers that the file holds.
    private static SKImageInfo Layout(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
