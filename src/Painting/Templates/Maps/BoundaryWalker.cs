namespace Vuro.ToolKit.Painting;

/// <summary>
/// Goes around a filling area from pixel to pixel with the outside always on the same hand. The direction tells on
/// which side of the current pixel the outside lies.
/// </summary>
internal struct BoundaryWalker(int subWidth, int subHeight, ushort[] fillingIndices, int x, int y, int direction)
{
    /// <summary>The way out for each direction.</summary>
    public static readonly (int X, int Y)[] Outside = [(0, -1), (-1, 0), (0, 1), (1, 0)];

    private static readonly (int X, int Y)[] Ahead = [(-1, 0), (0, 1), (1, 0), (0, -1)];

    private readonly int startX = x, startY = y, startDirection = direction;
    private int direction = direction;

    public int X { get; private set; } = x;
    public int Y { get; private set; } = y;

    public readonly int PixelIndex => X + Y * subWidth;

    /// <summary>The walker has come to a pixel, and not only turned around a corner of one.</summary>
    public bool ShouldAddPoint { get; private set; } = true;

    public readonly bool IsBackAtStart => X == startX && Y == startY && direction == startDirection;

    public void StepToNextPoint()
    {
        var (aheadX, aheadY) = (X + Ahead[direction].X, Y + Ahead[direction].Y);
        ShouldAddPoint = IsFilled(aheadX, aheadY);
        if (!ShouldAddPoint)
        {
            direction = direction + 1 & 3;
            return;
        }
        var (asideX, asideY) = (aheadX + Outside[direction].X, aheadY + Outside[direction].Y);
        if (IsFilled(asideX, asideY)) (X, Y, direction) = (asideX, asideY, direction + 3 & 3);
        else (X, Y) = (aheadX, aheadY);
    }

    private readonly bool IsFilled(int x, int y) =>
        (uint)x < (uint)subWidth && (uint)y < (uint)subHeight && fillingIndices[x + y * subWidth] != 0;
}
