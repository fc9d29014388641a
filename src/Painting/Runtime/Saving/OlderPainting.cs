using System.Runtime.InteropServices;
using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// What a part showed before a child began it anew. Until the step has ended it is saved below the new paint, so that a stray dot
/// wipes nothing.
/// </summary>
/// <param name="waiting">Its way to the disk, which may not have ended yet.</param>
/// <param name="oldBounds">What it covers when it comes from the older drawing engine.</param>
/// <param name="unfilled">The colour of areas that nobody has filled.</param>
internal sealed class OlderPainting(string path, PaintingWrite? waiting, Rect oldBounds, Color32 unfilled)
{
    /// <summary>Read on any thread and only once, before there is new paint on the disk: later the files hold that.</summary>
    private readonly Lazy<(byte[]? Unsaved, PaintingFile? Painting)> older = new(() =>
    {
        try
        {
            return Read(path, waiting, oldBounds);
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            return default;
        }
    });

    public bool Exists => older.Value.Painting != null;

    /// <summary>Its file; none when it lies among the saved paintings.</summary>
    public byte[]? Unsaved => older.Value.Unsaved;

    /// <summary>Both paintings in one file.</summary>
    /// <param name="file">The new painting.</param>
    public byte[] PutBelow(byte[] file)
    {
        if (older.Value.Painting is not { } below) return file;
        var above = PaintingFile.Read(file);
        // The finer pixels and the larger size, so that neither gets worse.
        var bytesPerPixel = Math.Max(below.BytesPerPixel, above.BytesPerPixel);
        var (width, height) = below.Width > above.Width ? (below.Width, below.Height) : (above.Width, above.Height);
        Placement aboveThere = new(above, width, height, above.Bounds), belowThere = new(below, width, height, above.Bounds);
        using PixelBuffer paint = aboveThere.Draw(above.Painting), painting = belowThere.Draw(below.Painting), shown = belowThere.Draw(below.Flattened);
        Cover(painting, paint);
        Cover(shown, paint);

        var fillings = new CanvasFillingInfo[above.Fillings.Length];
        for (var i = 0; i < fillings.Length; i++)
        {
            var isNew = !string.IsNullOrEmpty(above.Fillings[i].PatternName) || above.Fillings[i].Color != unfilled;
            fillings[i] = isNew || i >= below.Fillings.Length ? aboveThere.Move(above.Fillings[i]) : belowThere.Move(below.Fillings[i]);
            if (!isNew) continue;
            using var pattern = aboveThere.Draw(above.Flattened);
            Replace(painting, paint, width, fillings[i].Shape!);
            Replace(shown, pattern, width, fillings[i].Shape!);
        }
        return PaintingFile.Write(bytesPerPixel, width, height, above.Bounds, below.AverageColor, Pack(painting), Pack(shown), fillings, below.IsUnfinished);

        ReadOnlySpan<byte> Pack(PixelBuffer picture) => bytesPerPixel == 4 ? picture.Bytes : PaintedPixels.ToSmallPixels(Pixels(picture));
    }

    private static (byte[]? Unsaved, PaintingFile? Painting) Read(string path, PaintingWrite? waiting, Rect oldBounds)
    {
        var beside = PaintingStore.TemporaryFile(path);
        var unsaved = waiting?.File;
        // What waits since the last lesson is older than what was written in this one, but newer than what was left over then.
        if ((unsaved == null || waiting is { IsKept: true }) && FileStamp.Of(beside) is { } written && written != waiting?.Outdated)
            unsaved = File.ReadAllBytes(beside);
        return (unsaved, unsaved == null ? UserSketch.ReadFile(path, oldBounds) : PaintingFile.Read(unsaved));
    }

    private static Span<Color32> Pixels(PixelBuffer picture) => MemoryMarshal.Cast<byte, Color32>(picture.Bytes);

    private static void Cover(PixelBuffer picture, PixelBuffer paint)
    {
        var result = Pixels(picture);
        var upper = Pixels(paint);
        for (var i = 0; i < result.Length; i++)
        {
            var (above, below) = (upper[i], result[i]);
            if (above.A > 0) result[i] = new Color32(Over(above.R, below.R), Over(above.G, below.G), Over(above.B, below.B), Over(above.A, below.A));

            byte Over(byte color, byte covered) => (byte)Math.Min(color + (covered * (255 - above.A) + 127) / 255, 255);
        }
    }

    /// <summary>A newly filled area hides all that was there.</summary>
    private static void Replace(PixelBuffer picture, PixelBuffer other, int width, IList<Vector2> area)
    {
        var result = Pixels(picture);
        var source = Pixels(other);
        for (var i = 0; i < result.Length; i++)
            if ((CanvasFillings.WindingNumber(new Vector2(i % width + 0.5f, i / width + 0.5f), area) & 1) != 0) result[i] = source[i];
    }

    /// <summary>Where a painting lies in a picture of another size, which shows other bounds of the part.</summary>
    private readonly struct Placement(PaintingFile file, int width, int height, Rect bounds)
    {
        private readonly Vector4 transform = UserSketch.CalculateTextureTransform(file.Bounds, bounds);

        public CanvasFillingInfo Move(CanvasFillingInfo filling)
        {
            var (scale, offset) = CanvasFillings.CalculateShapeScaleAndOffset(new Vector2(width, height), new Vector2(file.Width, file.Height), transform);
            return filling with { Shape = CanvasFillings.TransformShape(filling.Shape!, scale, offset) };
        }

        public PixelBuffer Draw(PackedImage? image)
        {
            var source = new PixelBuffer(file.Width * file.Height * 4);
            if (image == null) source.Bytes.Clear();
            else if (file.BytesPerPixel == 4) image.Unpack(source.Bytes);
            else
            {
                var pixels = new Pixmap<Color32>(file.Width, file.Height);
                pixels.FromBytes(image.Unpack(), TextureFormat.RGBA4444);
                pixels.Pixels.CopyTo(Pixels(source));
            }
            if ((width, height, bounds) == (file.Width, file.Height, file.Bounds)) return source;

            using (source)
            {
                var drawn = new PixelBuffer(width * height * 4);
                Stretch(Pixels(source), Pixels(drawn));
                return drawn;
            }
        }

        private void Stretch(ReadOnlySpan<Color32> source, Span<Color32> target)
        {
            var (columns, rows) = (file.Width, file.Height);
            for (var i = 0; i < target.Length; i++)
            {
                var x = ((i % width + 0.5f) / width * transform.X + transform.Z) * columns - 0.5f;
                var y = ((i / width + 0.5f) / height * transform.Y + transform.W) * rows - 0.5f;
                var (left, low) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
                target[i] = (Color32)Color.Lerp(
                    Color.Lerp(At(source, left, low), At(source, left + 1, low), x - left),
                    Color.Lerp(At(source, left, low + 1), At(source, left + 1, low + 1), x - left), y - low);
            }

            Color At(ReadOnlySpan<Color32> pixels, int x, int y) => pixels[Math.Clamp(x, 0, columns - 1) + Math.Clamp(y, 0, rows - 1) * columns];
        }
    }
}
