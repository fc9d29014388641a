namespace Vuro.ToolKit.Utilities.ImageProcessing;

/// <summary>The connected patches of a mask, numbered from 1 in reading order; 0 lies outside all of them.</summary>
internal sealed class Patches
{
    private static readonly (int X, int Y)[] Sides = [(1, 0), (-1, 0), (0, 1), (0, -1)];
    private static readonly (int X, int Y)[] SidesAndCorners = [.. Sides, (1, 1), (-1, 1), (1, -1), (-1, -1)];

    /// <param name="diagonal">Cells that touch by a corner alone belong together too.</param>
    public Patches(bool[] mask, int width, bool diagonal)
    {
        Numbers = new int[mask.Length];
        var height = mask.Length / width;
        var neighbours = diagonal ? SidesAndCorners : Sides;
        var open = new Stack<int>();
        for (var seed = 0; seed < mask.Length; seed++)
        {
            if (!mask[seed] || Numbers[seed] != 0) continue;
            var cells = new List<int>();
            Cells.Add(cells);
            Take(seed);
            while (open.TryPop(out var cell))
            {
                cells.Add(cell);
                var (y, x) = Math.DivRem(cell, width);
                foreach (var (dx, dy) in neighbours)
                {
                    if ((uint)(x + dx) >= (uint)width || (uint)(y + dy) >= (uint)height) continue;
                    var neighbour = cell + dx + dy * width;
                    if (mask[neighbour] && Numbers[neighbour] == 0) Take(neighbour);
                }
            }
        }

        void Take(int cell)
        {
            Numbers[cell] = Cells.Count;
            open.Push(cell);
        }
    }

    /// <summary>The patch of each cell.</summary>
    public int[] Numbers { get; }

    /// <summary>The cells of each patch; patch 1 comes first.</summary>
    public List<List<int>> Cells { get; } = [];
}
