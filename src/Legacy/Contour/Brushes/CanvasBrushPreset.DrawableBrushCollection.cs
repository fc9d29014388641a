namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class CanvasBrushPreset
{
    /// <summary>The brushes of a preset in the size and colour of one part.</summary>
    public sealed class DrawableBrushCollection(Texture?[] textures)
    {
        public CanvasPainterBrush[] brushes { get; } =
            Array.ConvertAll(textures, static t => new CanvasPainterBrush(t, 0, new Color32(255, 255, 255)));

        private Vector2 last_paint_pos;
        private float paint_length;

        public int current_id { get; set; }

        public CanvasPainterBrush current_brush => brushes[current_id % brushes.Length];

        /// <summary>The brush that leaves a stamp at the next point of a stroke; none until the stroke has come far enough for one.</summary>
        /// <param name="density">How many stamps there are for each that the preset asks for.</param>
        public CanvasPainterBrush? GoTo(Vector2 point, bool isFirst, CanvasBrushPreset preset, float density = 1)
        {
            paint_length = isFirst ? 0 : paint_length + Vector2.Distance(point, last_paint_pos);
            last_paint_pos = point;
            if (isFirst) return current_brush;
            if (paint_length < preset.interval * current_brush.BrushSize / density) return null;
            paint_length = 0;
            var last = brushes.Length - 1;
            current_id = (current_id + (preset.random && last > 1 ? Host.Random.Next(1, last) : 1)) % brushes.Length;
            return current_brush;
        }

        public void Update(float size, Color32 color)
        {
            foreach (var brush in brushes) brush.Set(brush.BrushTexture, size, color);
        }

        public void Clear()
        {
            foreach (var brush in brushes) brush.Clear();
        }
    }
}
