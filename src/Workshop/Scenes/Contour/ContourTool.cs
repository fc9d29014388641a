using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.LegacyInput;

namespace Workshop;

/// <summary>What the child paints with. Each step of a lesson gives the settings back as they were; the choice stays.</summary>
public sealed class ContourTool : Behaviour
{
    /// <summary>One of <see cref="ContourBrushes"/>.</summary>
    public int Brush;

    public bool IsEraser;
    public Color32 Color = new(255, 112, 97);
    public ContourAnalyzisSettings Settings = null!;

    protected override void Update()
    {
        // What paints itself brings its own.
        if (MouseEmulator.Instance is not { UserInput: false })
            (Settings.MarkerBrushPresetID, Settings.MarkerIsEraser, Settings.MarkerColor) = (Brush, IsEraser, Color);
    }
}
