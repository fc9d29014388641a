namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class CanvasBrushPreset
{
    /// <summary>The brushes of a preset in the size and colour of one part.</summary>
    public sealed class DrawableBrushCollection(Texture?[] textures)
    {
        public CanvasPainterBrush[] brushes { get; } =
            Array.ConvertAll(textures, static t => new CanvasPainterBrush(t, 0, new Color32(255, 255, 255)));

        public int current_id { get; set; }

        public CanvasPainterBrush current_brush => brushes[current_id % brushes.Length];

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
