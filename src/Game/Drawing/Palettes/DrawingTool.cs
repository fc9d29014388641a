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
        $"art/interface/tool-{Name}.svg",
        .. HasColors ? [$"art/interface/{Pen}.svg", $"art/interface/{Pen}-rainbow.svg"] : Array.Empty<string>(),
        .. Panel == PanelType.Filling ? [$"Resources/Painting/Materials/{Name}.material.json"] : new[] { $"Resources/Painting/Brushes/{Name}.json", $"Resources/Painting/Styles/{Name}.json" },
    ];
}
