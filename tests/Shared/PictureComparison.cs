using SkiaSharp;

namespace Vuro.Engine.Tests;

/// <summary>Compares drawn pictures with stored ones.</summary>
internal static class PictureComparison
{
    public static void Check(Texture2D picture, string storedFile, int tolerance, double share)
    {
        using var actual = ToBitmap(picture);
        using var stored = File.Exists(storedFile) ? SKBitmap.Decode(storedFile, actual.Info) : null;
        var leftBehind = Path.Combine(FindRoot(storedFile), "artifacts", "pictures", Path.GetFileNameWithoutExtension(storedFile));
        if (stored == null)
        {
            Save(actual, leftBehind + ".png");
            Assert.Fail($"There is no stored picture {storedFile}. Look at {leftBehind}.png and move it there if it is right.");
        }
        Assert.True(stored.Width == actual.Width && stored.Height == actual.Height,
            $"{storedFile} has {stored.Width} x {stored.Height} pixels, the drawing {actual.Width} x {actual.Height}.");

        using var difference = new SKBitmap(actual.Info);
        var (wrong, worst) = (0, 0);
        for (var y = 0; y < actual.Height; y++)
            for (var x = 0; x < actual.Width; x++)
            {
                var (a, b) = (actual.GetPixel(x, y), stored.GetPixel(x, y));
                var distance = Math.Max(Math.Max(Math.Abs(a.Red - b.Red), Math.Abs(a.Green - b.Green)),
                    Math.Max(Math.Abs(a.Blue - b.Blue), Math.Abs(a.Alpha - b.Alpha)));
                worst = Math.Max(worst, distance);
                if (distance > tolerance) wrong++;
                var shade = (byte)Math.Max(0, 255 - distance * 8);
                difference.SetPixel(x, y, new SKColor(255, shade, shade));
            }
        if (wrong <= share * actual.Width * actual.Height) return;
        Save(actual, leftBehind + ".png");
        Save(difference, leftBehind + "-difference.png");
        Assert.Fail($"{wrong} pixels differ from {storedFile}, the worst by {worst}. See {leftBehind}.png and {leftBehind}-difference.png.");
    }

    public static void Save(Texture2D picture, string file)
    {
        using var bitmap = ToBitmap(picture);
        Save(bitmap, file);
    }

    private static void Save(SKBitmap bitmap, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    private static SKBitmap ToBitmap(Texture2D picture)
    {
        var bitmap = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var row = picture.Width * 4;
        for (var y = 0; y < picture.Height; y++)
            picture.RawData.Slice((picture.Height - 1 - y) * row, row).CopyTo(bitmap.GetPixelSpan()[(y * bitmap.RowBytes)..]);
        return bitmap;
    }

    private static string FindRoot(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        while (!File.Exists(Path.Combine(folder, "Game.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
