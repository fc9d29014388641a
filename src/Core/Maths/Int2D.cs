namespace Vuro.ToolKit.Core.Engine.Utilities.Maths;

/// <summary>An integer point or size, such as a pixel's place or a tile's key.</summary>
public struct Int2D(int x, int y) : IEquatable<Int2D>
{
    public int X = x, Y = y;

    /// <summary>The smaller of the two.</summary>
    public readonly int Min() => Math.Min(X, Y);

    /// <summary>The larger of the two.</summary>
    public readonly int Max() => Math.Max(X, Y);

    /// <summary>The nearest integers; a half goes to the even neighbour.</summary>
    public static Int2D Round(Vector2 vector) => Round(vector.X, vector.Y);

    /// <summary>The nearest integers; a half goes to the even neighbour.</summary>
    public static Int2D Round(float x, float y) => new((int)MathF.Round(x), (int)MathF.Round(y));

    public readonly void Deconstruct(out int x, out int y) => (x, y) = (X, Y);

    public static implicit operator Vector2(Int2D point) => new(point.X, point.Y);
    public static bool operator ==(Int2D a, Int2D b) => a.Equals(b);
    public static bool operator !=(Int2D a, Int2D b) => !a.Equals(b);

    public readonly bool Equals(Int2D other) => X == other.X && Y == other.Y;
    public override readonly bool Equals(object? obj) => obj is Int2D other && Equals(other);
    public override readonly int GetHashCode() => unchecked(X * 33) ^ Y;
    public override readonly string ToString() => FormattableString.Invariant($"Int2D({X}, {Y})");
}
