namespace Vuro.ToolKit.Core.Engine.Utilities.Maths;

/// <summary>
/// An integer rectangle from <see cref="Min"/> up to but without <see cref="Max"/>. It may be empty or inverted: an
/// intersection of rectangles that lie apart has a negative width or height, which callers test.
/// </summary>
public struct IntRect(int x, int y, int width, int height) : IEquatable<IntRect>
{
    public Int2D Min = new(x, y), Max = new(x + width, y + height);

    public readonly int X => Min.X;
    public readonly int Y => Min.Y;
    public readonly int Width => Max.X - Min.X;
    public readonly int Height => Max.Y - Min.Y;

    /// <summary>Cuts this rectangle down to what it shares with the other.</summary>
    public void Intersect(IntRect other)
    {
        Min = new Int2D(Math.Max(Min.X, other.Min.X), Math.Max(Min.Y, other.Min.Y));
        Max = new Int2D(Math.Min(Max.X, other.Max.X), Math.Min(Max.Y, other.Max.Y));
    }

    /// <summary>What both rectangles share; this one stays as it is.</summary>
    public readonly IntRect Intersection(IntRect other)
    {
        other.Intersect(this);
        return other;
    }

    public static bool operator ==(IntRect a, IntRect b) => a.Equals(b);
    public static bool operator !=(IntRect a, IntRect b) => !a.Equals(b);

    public readonly bool Equals(IntRect other) => Min == other.Min && Max == other.Max;
    public override readonly bool Equals(object? obj) => obj is IntRect other && Equals(other);
    public override readonly int GetHashCode() => unchecked(Min.GetHashCode() * 33) ^ Max.GetHashCode();
    public override readonly string ToString() => FormattableString.Invariant($"IntRect({X}, {Y}, {Width}, {Height})");
}
