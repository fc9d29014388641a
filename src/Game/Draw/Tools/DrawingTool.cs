using static Game.ChooseModePresenter;
using static Game.Palette;

namespace Game;

/// <summary>
/// A tool of the drawing screen. A new one is a row here, a value of <see cref="Mode"/> and its files, which the content build asks for.
/// </summary>
/// <param name="Name">Of its files.</param>
/// <param name="Panel">The kind of palette that belongs to it; none where there is nothing to choose.</param>
/// <param name="Pen">The drawing that its palette shows in each colour.</param>
/// <param name="StandingPen">The same for a palette that lies along the lower edge, if the pen cannot just be turned.</param>
public sealed record DrawingTool(Mode Mode, string Name, PanelType? Panel = null, string Pen = "", string? StandingPen = null)
{
    /// <summary>From the top of the column.</summary>
    public static readonly DrawingTool[] All =
    [
        new(Mode.Sticker, "sticker", PanelType.Sticker),
        new(Mode.Pencil, "pencil", PanelType.Pencil, "pencil"),
        new(Mode.Marker, "marker", PanelType.Marker, "marker"),
        new(Mode.Filling, "fill", PanelType.Filling, "pot", "tin"),
        new(Mode.Patterns, "pattern", PanelType.Pattern),
        new(Mode.Eraser, "eraser"),
    ];

    public bool HasColors => Panel is PanelType.Pencil or PanelType.Marker or PanelType.Filling;

    /// <summary>What it needs of the content folder.</summary>
    public IEnumerable<string> Files =>
    [
        Drawing,
        .. Pens.SelectMany(pen => new[] { DrawingOf(pen), DrawingOf(pen + "-rainbow") }),
        .. Panel == PanelType.Filling ? [$"Resources/Painting/Materials/{Name}.material.json"] : new[] { $"Resources/Painting/Brushes/{Name}.json", $"Resources/Painting/Styles/{Name}.json" },
        // They lead a stroke through the colours of the rainbow.
        .. Panel is PanelType.Pencil or PanelType.Marker ? [$"Resources/Painting/Dynamics/{Name}.json"] : Array.Empty<string>(),
    ];

    /// <summary>What must have a name of its own in its drawings.</summary>
    public IEnumerable<(string Drawing, string Group)> Groups =>
        [(Drawing, "shadow"), (Drawing, "thing"), .. Pens.Select(pen => (DrawingOf(pen), VectorPicture.TintedPart))];

    private IEnumerable<string> Pens => HasColors ? new[] { Pen, StandingPen }.OfType<string>() : [];
    private string Drawing => DrawingOf("tool-" + Name);

    private static string DrawingOf(string picture) => $"art/interface/{picture}.svg";
}
