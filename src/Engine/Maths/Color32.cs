using System.Globalization;

namespace Vuro.Engine;

/// <summary>A colour of four bytes, red first in memory.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Color32(byte r, byte g, byte b, byte a = 255) : IEquatable<Color32>
{
    public byte R = r, G = g, B = b, A = a;

    /// <summary>Clamps each channel to 0..1 and rounds to the nearest byte; a NaN becomes 0.</summary>
    public static implicit operator Color32(Color c) => new(ToByte(c.R), ToByte(c.G), ToByte(c.B), ToByte(c.A));

    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);

    public static bool operator ==(Color32 a, Color32 b) => a.Equals(b);
    public static bool operator !=(Color32 a, Color32 b) => !a.Equals(b);

    public readonly bool Equals(Color32 other) => R == other.R && G == other.G && B == other.B && A == other.A;
    public override readonly bool Equals(object? obj) => obj is Color32 other && Equals(other);
    public override readonly int GetHashCode() => R | G << 8 | B << 16 | A << 24;
    public override readonly string ToString() => $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    /// <summary>Reads a colour as people write it: "#FF6F61", "#FF6F6180" with an alpha, or "#F66" for short.</summary>
    public static bool TryParse(string text, out Color32 color)
    {
        color = default;
        if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#') return false;
        var digits = text.Length > 5 ? text[1..] : string.Concat(text.Skip(1).Select(static d => $"{d}{d}"));
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    private static byte ToByte(float value) => (byte)(Numbers.Clamp01(value) * 255 + 0.5f);
}
