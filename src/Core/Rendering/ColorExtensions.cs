namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Small operations on all channels of a colour.</summary>
public static class ColorExtensions
{
    public static Color32 Multiply(this Color32 color, Color32 factor) =>
        new(ShiftToByte(color.R * factor.R), ShiftToByte(color.G * factor.G), ShiftToByte(color.B * factor.B), ShiftToByte(color.A * factor.A));

    /// <summary>Exactly the same, without a tolerance.</summary>
    public static bool SameAs(this Color color, Color other) => color == other;

    public static bool SameAs(this Color32 color, Color32 other) => color == other;

    public static Color SetA(this Color color, float alpha) => color.WithAlpha(alpha);

    public static Color32 SetA(this Color32 color, byte alpha) => new(color.R, color.G, color.B, alpha);

    /// <summary>The straight colour of one that was multiplied by its alpha; without alpha it is black.</summary>
    public static Color Unpremultiply(this Color color) => color.A == 0
        ? Color.Clear
        : new Color(Numbers.Clamp01(color.R / color.A), Numbers.Clamp01(color.G / color.A), Numbers.Clamp01(color.B / color.A), color.A);

    public static Color Sanitize(this Color color) =>
        new(Numbers.Clamp01(color.R), Numbers.Clamp01(color.G), Numbers.Clamp01(color.B), Numbers.Clamp01(color.A));

    private static byte ShiftToByte(int value) => (byte)(value + 255 >> 8);
}
