using Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Quantization;

namespace Vuro.ToolKit.Utilities.ImageProcessing;

public static class PixmapQuantization
{
    /// <summary>Reduces a picture in place to the colours that the converter gives, mixing them where others were.</summary>
    /// <param name="paletteConverter">The colour that replaces another one.</param>
    public static void DitherFloydSteinberg(this Pixmap<Color32> pixmap, Func<Color32, Color32> paletteConverter) =>
        FloydSteinbergDithering.Process(pixmap, new Color32Accumulator(), paletteConverter);
}

/// <summary>Sums weighted pixels more exactly than pixels themselves can hold.</summary>
public abstract class Accumulator<T>
{
    public abstract void Set(T value, float weight);

    public abstract void Add(T value, float weight);

    /// <summary>Adds the weighted sum to a pixel, rounded and kept in range.</summary>
    public abstract void AddTo(ref T value, float weight);

    /// <summary>Clamps, and moves a value so that cutting off its fraction rounds it, halves away from zero.</summary>
    protected static float PreRound(float value, float min, float max) =>
        value < min ? min : value > max ? max : value >= 0 ? value + 0.5f : value - 0.5f;
}

public sealed class Color32Accumulator : Accumulator<Color32>
{
    private Vector4 accumulated;

    public override void Set(Color32 value, float weight) => accumulated = ToVector(value) * weight;

    public override void Add(Color32 value, float weight) => accumulated += ToVector(value) * weight;

    public override void AddTo(ref Color32 value, float weight)
    {
        var sum = accumulated * weight + ToVector(value);
        value = new Color32(ToByte(sum.X), ToByte(sum.Y), ToByte(sum.Z), ToByte(sum.W));

        static byte ToByte(float channel) => (byte)PreRound(channel, 0, 255);
    }

    internal static Vector4 ToVector(Color32 color) => new(color.R, color.G, color.B, color.A);
}
