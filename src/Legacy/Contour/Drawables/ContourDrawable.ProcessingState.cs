namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class ContourDrawable
{
    /// <summary>One measurement of a painting, from a copy of it. Only the two flags are shared between threads.</summary>
    /// <param name="picture">The painting with the canvas on it; the job changes it.</param>
    /// <param name="tiles">Those of the canvas.</param>
    /// <param name="mask">Its green limits how dense paint may be; none limits nothing.</param>
    /// <param name="map">Tells what counts as reached; without it nothing is counted.</param>
    /// <param name="threshold">How dense paint must be to count.</param>
    private sealed class ProcessingState(Pixmap<Color32> picture, Int2D[] tiles, int tileSize, Int2D offset, Pixmap<Color32>? mask, ContourRefMap? map, byte threshold)
        : IThreadPoolWorkItem
    {
        /// <summary>The job may go on.</summary>
        public volatile bool enabled = true;

        /// <summary>The results are complete. Read nothing below before.</summary>
        public volatile bool done;

        public readonly Color32[] pixels = picture.Pixels;
        public readonly Dictionary<Int2D, bool> NonemptyTiles = [];
        public long sumRA, sumGA, sumBA, sumA;
        public int ref_count;

        private readonly int step = tileSize - 1;
        private readonly bool[] isReached = new bool[map?.Count ?? 0];

        public void Execute()
        {
            foreach (var tile in tiles)
                if (!Measure(tile)) return;
            done = enabled;
        }

        /// <returns>False when the job was called off.</returns>
        private bool Measure(Int2D tile)
        {
            var (columns, rows) = ((picture.Width + 1) / step + 1, (picture.Height + 1) / step + 1);
            if ((uint)tile.X >= (uint)columns || (uint)tile.Y >= (uint)rows) return true;
            var (x0, y0) = (tile.X * step - offset.X, tile.Y * step - offset.Y);
            bool hasPaint = false, hasInFirstRow = false, hasInFirstColumn = false;
            for (var y = Math.Max(y0, 0); y <= Math.Min(y0 + step, picture.Height - 1); y++)
            {
                if (!enabled) return false;
                for (var x = Math.Max(x0, 0); x <= Math.Min(x0 + step, picture.Width - 1); x++)
                {
                    ref var pixel = ref pixels[x + y * picture.Width];
                    if (mask != null) pixel.A = Math.Min(pixel.A, mask.Pixels[x + y * picture.Width].G);
                    if (pixel.A >= threshold) Count(x, y);
                    if (pixel.A == 0) continue;
                    hasPaint = true;
                    hasInFirstRow |= y == y0;
                    hasInFirstColumn |= x == x0;
                    sumRA += pixel.R * pixel.A;
                    sumGA += pixel.G * pixel.A;
                    sumBA += pixel.B * pixel.A;
                    sumA += pixel.A;
                }
            }
            // The first column and row are also the last ones of the neighbours.
            if (hasPaint) NonemptyTiles[tile] = true;
            if (hasInFirstColumn && tile.X > 0) NonemptyTiles[new Int2D(tile.X - 1, tile.Y)] = true;
            if (hasInFirstRow && tile.Y > 0) NonemptyTiles[new Int2D(tile.X, tile.Y - 1)] = true;
            if (hasInFirstColumn && hasInFirstRow && tile is { X: > 0, Y: > 0 }) NonemptyTiles[new Int2D(tile.X - 1, tile.Y - 1)] = true;
            return true;
        }

        private void Count(int x, int y)
        {
            if (map == null) return;
            var width = map.Width;
            var cell = map[x * width / picture.Width, y * map.Height / picture.Height];
            var id = cell & ContourRefMap.BIT_ID_MASK;
            Reach(id);
            if ((cell & ~ContourRefMap.BIT_ID_MASK) == 0) return;
            if ((cell & ContourRefMap.BIT_NB0) != 0) Reach(id - 1);
            if ((cell & ContourRefMap.BIT_NB1) != 0) Reach(id + 1);
            if ((cell & ContourRefMap.BIT_NB2) != 0) Reach(id - width);
            if ((cell & ContourRefMap.BIT_NB3) != 0) Reach(id + width);
            if ((cell & ContourRefMap.BIT_NB4) != 0) Reach(id - width - 1);
            if ((cell & ContourRefMap.BIT_NB5) != 0) Reach(id + width - 1);
            if ((cell & ContourRefMap.BIT_NB6) != 0) Reach(id - width + 1);
            if ((cell & ContourRefMap.BIT_NB7) != 0) Reach(id + width + 1);
        }

        private void Reach(int id)
        {
            if ((uint)id >= (uint)isReached.Length || isReached[id]) return;
            isReached[id] = true;
            ref_count++;
        }
    }
}
