namespace Vuro.ToolKit.Core.Engine.Utilities.Maths;

/// <summary>An integer point in four bytes, for maps that keep one for each pixel.</summary>
/// <remarks>The constructor keeps the low 16 bits of each number.</remarks>
public struct Short2D(int x, int y) : IEquatable<Short2D>
{
    public short X = unchecked((short)x), Y = unchecked((short)y);

    public static bool operator ==(Short2D a, Short2D b) => a.Equals(b);
    public static bool operator !=(Short2D a, Short2D b) => !a.Equals(b);

    public readonly bool Equals(Short2D other) => X == other.X && Y == other.Y;
    public override readonly bool Equals(object? obj) => obj is Short2D other && Equals(other);
    public override readonly int GetHashCode() => unchecked(Spread(X) * 33) ^ Spread(Y);
    public override readonly string ToString() => FormattableString.Invariant($"Short2D({X}, {Y})");

    private static int Spread(short value) => (ushort)value | value << 16;
}
