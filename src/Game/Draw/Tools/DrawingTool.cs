using static Game.ChooseModePresenter;
using static Game.Palette;

namespace Game;

/// <summary>
/// A tool of the drawing screen. A new one is a row here, a value of <see cref="Mode"/> and its files, which the content build asks for.
/// </summary>
/// <param name="Name">Of its files.</param>
/// <param name="Panel">The kind of palette that belongs to it; none where there is nothing to choose.</param>
/// <param name="Pen">The drawing that its palette shows in each colour.</param>
public sealed record DrawingTool(Mode Mode, string Name, PanelType? Panel = null, string Pen = "")
{
    /// <summary>From the top of the column.</summary>
    public static readonly DrawingTool[] All =
    [
        new(Mode.Sticker, "sticker", PanelType.Sticker),
        new(Mode.Pencil, "pencil", PanelType.Pencil, "pencil"),
        new(Mode.Marker, "marker", PanelType.Marker, "marker"),
        new(Mode.Filling, "fill", PanelType.Filling, "pot"),
        new(Mode.Patterns, "pattern", PanelType.Pattern),
        new(Mode.Eraser, "eraser"),
    ];

    public bool HasColors => Panel is PanelType.Pencil or PanelType.Marker or PanelType.Filling;

    /// <summary>What it needs of the content folder.</summary>
    public IEnumerable<string> Files =>
    [
        Drawing,
        .. HasColors ? [PenDrawing, $"art/interface/{Pen}-rainbow.svg"] : Array.Empty<string>(),
        .. Panel == PanelType.Filling ? [$"Resources/Painting/Materials/{Name}.material.json"] : new[] { $"Resources/Painting/Brushes/{Name}.json", $"Resources/Painting/Styles/{Name}.json" },
        // They lead a stroke through the colours of the rainbow.
        .. Panel is PanelType.Pencil or PanelType.Marker ? [$"Resources/Painting/Dynamics/{Name}.json"] : Array.Empty<string>(),
    ];

    /// <summary>What must have a name of its own in its drawings.</summary>
    public IEnumerable<(string Drawing, string Group)> Groups =>
        [(Drawing, "shadow"), (Drawing, "thing"), .. HasColors ? [(PenDrawing, VectorPicture.TintedPart)] : Array.Empty<(string, string)>()];

    private string Drawing => $"art/interface/tool-{Name}.svg";
    private string PenDrawing => $"art/interface/{Pen}.svg";
}
