namespace Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Quantization;

public static class FloydSteinbergDithering
{
    /// <summary>Converts pixel after pixel and hands what each lost on to the neighbours that are still to come.</summary>
    public static void Process<T>(Pixmap<T> pixmap, Accumulator<T> accumulator, Func<T, T> paletteConverter)
    {
        var (width, height) = (pixmap.Width, pixmap.Height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var old = pixmap[x, y];
                var converted = pixmap[x, y] = paletteConverter(old);
                accumulator.Set(old, 1);
                accumulator.Add(converted, -1);
                Spread(x + 1, y, 0.4375f);
                Spread(x - 1, y + 1, 0.1875f);
                Spread(x, y + 1, 0.3125f);
                Spread(x + 1, y + 1, 0.0625f);
            }

        void Spread(int x, int y, float weight)
        {
            if (x >= 0 && x < width && y < height) accumulator.AddTo(ref pixmap.Pixels[x + y * width], weight);
        }
    }
}
