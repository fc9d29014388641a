namespace Vuro.ToolKit.Painting;

/// <summary>What a length or a size of a painting tool is measured in.</summary>
public enum PaintingLengthUnits
{
    /// <summary>The tool's size times the mean thickness of the lines that are being painted.</summary>
    Brush = 0,

    World = 1,

    /// <summary>The shorter side of the screen.</summary>
    Screen = 2,

    /// <summary>Centimetres on the screen.</summary>
    ScreenCm = 3,
}
