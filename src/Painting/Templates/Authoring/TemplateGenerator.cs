namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>Turns the drawing of one paintable part into its packed template.</summary>
public static class TemplateGenerator
{
    /// <exception cref="DrawingException">The drawing cannot be painted as it is.</exception>
    public static GeneratedTemplate Generate(PartDrawing drawing) => throw new NotImplementedException("Landing shortly: " + drawing.Name);
}
