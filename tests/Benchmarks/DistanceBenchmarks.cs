/*
 * Times distance fields of the same ring picture at three sizes, once by the graphics and once by
 * the processor. The graphics' result is read back through a single pixel, so that the wait for it
 * is counted but hardly any copying.
 */
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Core.Engine.Utilities.Maths;
using Vuro.ToolKit.Painting.Utilities;
using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.Benchmarks;

/// <summary>The same distances, found by the graphics and by the processor.</summary>
internal static class DistanceBenchmarks
{
    public static void Run()
    {
        using var fields = new DistanceFieldRenderer();
        foreach (var size in new[] { 256, 512, 1024 })
        {
            var picture = DrawRings(size);
            var pixel = new Texture2D(1, 1);
            Measure.Print($"distances {size} x {size}, graphics", _ =>
            {
                var field = fields.DistanceField(picture, invert: false, alpha: 0.5f);
                // The graphics are done only once somebody reads what they drew.
                Graphics.ReadPixels(field, Rect.Unit, pixel);
                field.Dispose();
            }, count: 20);
            // Pixels with an alpha above 127 are seeds at no distance; the others start at the far
            // offset.
            var seeds = Array.ConvertAll(picture.GetPixels32(), p => p.A > 127 ? default : PixmapDistanceFields.FarOffset(size, size));
            // The seeds are copied for each round, so that none starts from another's result.
            Measure.Print("... processor", _ => new Pixmap<Short2D>([.. seeds], size, size).DistanceTransform(), count: 20);
            picture.Dispose();
            pixel.Dispose();
        }
    }

    private static Texture2D DrawRings(int size)
    {
        var picture = new Texture2D(size, size);
        // For 256 pixels, rings lie where the whole distance is 7, 71, 135 or 199.
        picture.SetPixels32([.. Enumerable.Range(0, size * size).Select(i =>
            (int)MathF.Sqrt(MathF.Pow(i % size - size / 3, 2) + MathF.Pow(i / size - size / 2, 2)) % (size / 4) == 7 ? new Color32(255, 255, 255) : default)]);
        picture.Apply();
        return picture;
    }
}
