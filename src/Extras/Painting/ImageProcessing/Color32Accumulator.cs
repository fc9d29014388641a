namespace Vuro.ToolKit.Utilities.ImageProcessing;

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
