namespace Game;

/// <summary>What belongs to a tool of the drawing screen.</summary>
/// <param name="Dynamics">Of a tool that follows the hand.</param>
public sealed record ToolEquipment(DrawingTool Tool, Palette? Palette, PaintingBrush? Brush, PaintingStyle? Style, PaintingDynamics? Dynamics)
{
    /// <param name="sheet">As <see cref="DrawingPanels"/> takes it.</param>
    public static ToolEquipment Load(DrawingTool tool, Transform sheet) => new(tool, DrawingPanels.Add(sheet, tool),
        Resources.Load<PaintingBrush>("Painting/Brushes/" + tool.Name), Resources.Load<PaintingStyle>("Painting/Styles/" + tool.Name),
        Resources.Load<PaintingDynamics>("Painting/Dynamics/" + tool.Name));
}
