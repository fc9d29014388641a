namespace Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

public sealed partial class TriangleRasterizer
{
    /// <summary>
    /// One scan in whole sub-pixel units. A pixel's sample lies at its index times a pixel's width, so the vertices
    /// are moved by half a pixel; they run so that inside is where all three edge functions are positive.
    /// </summary>
    private struct RasterizationHelper
    {
        private const int PixelStep = 1 << SubpixelBits, GridMask = -PixelStep;

        private readonly long v0x, v0y, v1x, v1y, v2x, v2y;
        private readonly bool swap12;
        private long minX, maxX, minY, maxY, leftY;

        public RasterizationHelper(Vector2 vertex0, Vector2 vertex1, Vector2 vertex2, int orientation)
        {
            swap12 = orientation > 0;
            if (swap12) (vertex1, vertex2) = (vertex2, vertex1);
            (v0x, v0y) = (ToFixed(vertex0.X), ToFixed(vertex0.Y));
            (v1x, v1y) = (ToFixed(vertex1.X), ToFixed(vertex1.Y));
            (v2x, v2y) = (ToFixed(vertex2.X), ToFixed(vertex2.Y));

            static long ToFixed(float value) => (int)(value * PixelStep) - PixelStep / 2;
        }

        /// <summary>Finds the samples to look at; false when there are none.</summary>
        public bool CalculateBoundaries(IntRect viewport)
        {
            leftY = v0x <= v1x && v0x <= v2x ? v0y : v1x <= v2x ? v1y : v2y;
            minX = RoundUp(Math.Min(v0x, Math.Min(v1x, v2x)));
            minY = RoundUp(Math.Min(v0y, Math.Min(v1y, v2y)));
            maxX = Math.Max(v0x, Math.Max(v1x, v2x)) & GridMask;
            maxY = Math.Max(v0y, Math.Max(v1y, v2y)) & GridMask;
            if (viewport.Width > 0 && viewport.Height > 0)
            {
                minX = Math.Max(minX, (long)viewport.Min.X * PixelStep);
                minY = Math.Max(minY, (long)viewport.Min.Y * PixelStep);
                maxX = Math.Min(maxX, (viewport.Max.X - 1L) * PixelStep);
                maxY = Math.Min(maxY, (viewport.Max.Y - 1L) * PixelStep);
            }
            if (maxX < minX || maxY < minY) return false;
            leftY = Math.Clamp(leftY, minY, maxY) & GridMask;
            return true;

            static long RoundUp(long value) => value + PixelStep - 1 & GridMask;
        }

        /// <summary>
        /// Starts at the leftmost vertex and goes away from it both ways, so that the triangle's left side only ever
        /// moves right.
        /// </summary>
        public readonly void Rasterize(Action<int, int, Vector3> callback)
        {
            if (leftY != minY) RasterizePart(callback, leftY - PixelStep, minY, -PixelStep);
            RasterizePart(callback, leftY, maxY, PixelStep);
        }

        private readonly void RasterizePart(Action<int, int, Vector3> callback, long startY, long endY, int stepY)
        {
            var area = (v2y - v0y) * (v1x - v0x) - (v2x - v0x) * (v1y - v0y);
            var scale = 1.0 / area;
            var edge0 = new Edge(v1x, v1y, v2x, v2y, minX, startY, stepY);
            var edge1 = new Edge(v2x, v2y, v0x, v0y, minX, startY, stepY);
            var edge2 = new Edge(v0x, v0y, v1x, v1y, minX, startY, stepY);
            var startX = minX;
            for (var y = startY; stepY > 0 ? y <= endY : y >= endY; y += stepY)
            {
                var (at0, at1, at2) = (edge0.Value, edge1.Value, edge2.Value);
                for (var x = startX; x <= maxX; x += PixelStep)
                {
                    if ((at0 | at1 | at2) >= 0)
                    {
                        var (weight1, weight2) = swap12 ? (at2, at1) : (at1, at2);
                        callback((int)(x >> SubpixelBits), (int)(y >> SubpixelBits),
                            new Vector3((float)(at0 * scale), (float)(weight1 * scale), (float)(weight2 * scale)));
                    }
                    else if (at0 < 0 && edge0.StepX < 0 || at1 < 0 && edge1.StepX < 0 || at2 < 0 && edge2.StepX < 0)
                    {
                        break; // past the right side
                    }
                    else if (y != leftY)
                    {
                        startX += PixelStep;
                        edge0.Value += edge0.StepX;
                        edge1.Value += edge1.StepX;
                        edge2.Value += edge2.StepX;
                    }
                    at0 += edge0.StepX;
                    at1 += edge1.StepX;
                    at2 += edge2.StepX;
                }
                edge0.Value += edge0.StepY;
                edge1.Value += edge1.StepY;
                edge2.Value += edge2.StepY;
            }
        }

        /// <summary>The edge function from a to b at the start of a row: negative outside, and on edges that the neighbour owns.</summary>
        private struct Edge(long ax, long ay, long bx, long by, long x, long y, int stepY)
        {
            public readonly long StepX = -(by - ay) * PixelStep, StepY = (bx - ax) * stepY;
            public long Value = (bx - ax) * (y - ay) - (by - ay) * (x - ax) - (by < ay || by == ay && bx < ax ? 0 : 1);
        }
    }
}
