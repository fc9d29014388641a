namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>What is left free at the edges of a cell, in parts of its width and height. Width and Height are those at the right and at the top.</summary>
public struct Margins(float x, float y, float width, float height)
{
    public float X = x, Y = y, Width = width, Height = height;

    public Margins(float all) : this(all, all, all, all) { }

    /// <summary>Those that lead from a cell to a place in it.</summary>
    public static Margins Between(Rect cell, Rect inner) => new(
        (inner.XMin - cell.XMin) / cell.Width, (inner.YMin - cell.YMin) / cell.Height, (cell.XMax - inner.XMax) / cell.Width, (cell.YMax - inner.YMax) / cell.Height);

    public readonly Rect Apply(Rect cell) => new(
        cell.X + X * cell.Width, cell.Y + Y * cell.Height, cell.Width * (1 - X - Width), cell.Height * (1 - Y - Height));
}
