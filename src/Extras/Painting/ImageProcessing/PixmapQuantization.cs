using Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Quantization;

namespace Vuro.ToolKit.Utilities.ImageProcessing;

public static class PixmapQuantization
{
    /// <summary>Reduces a picture in place to the colours that the converter gives, mixing them where others were.</summary>
    /// <param name="paletteConverter">The colour that replaces another one.</param>
    public static void DitherFloydSteinberg(this Pixmap<Color32> pixmap, Func<Color32, Color32> paletteConverter) =>
        FloydSteinbergDithering.Process(pixmap, new Color32Accumulator(), paletteConverter);
}
