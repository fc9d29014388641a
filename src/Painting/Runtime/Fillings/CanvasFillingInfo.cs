namespace Vuro.ToolKit.Painting;

/// <summary>One filled area of a painting, as it is drawn and saved.</summary>
public struct CanvasFillingInfo()
{
    /// <summary>The corners in canvas pixels; none for an area that was never made.</summary>
    public IList<Vector2>? Shape;

    public Color32 Color;

    /// <summary>The pattern's name, by which a saved painting finds it again.</summary>
    public string? PatternName;

    public Texture? Pattern;

    /// <summary>From the pattern's coordinates to the template's units.</summary>
    public Matrix4x4 Matrix = Matrix4x4.Identity;
}
