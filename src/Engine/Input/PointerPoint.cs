namespace Vuro.Engine;

/// <summary>One place that a pointer was at, also between two frames.</summary>
/// <param name="PointerId">The finger's id, or <see cref="MouseId"/>.</param>
/// <param name="Position">Pixels from the lower left.</param>
public readonly record struct PointerPoint(int PointerId, Vector2 Position, float Pressure = 1)
{
    public const int MouseId = -1;
}
