namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>
/// One part of a figure that a child can paint, as it was drawn. All lines are in the units and axes of the object
/// that will carry the part, y up, its origin being where the part hangs on others.
/// </summary>
public sealed class PartDrawing
{
    /// <summary>What the artist calls it, such as "hamster/head"; errors name it.</summary>
    public required string Name { get; init; }

    /// <summary>The closed edge of the paper; lines inside it cut holes.</summary>
    public required IReadOnlyList<DrawnPath> Paper { get; init; }

    /// <summary>The lines to be traced, the outline as well as lines inside it. They divide the paper into areas to be filled.</summary>
    public required IReadOnlyList<DrawnPath> Lines { get; init; }

    /// <summary>Half the thickness of the lines.</summary>
    public required float ContourRadius { get; init; }

    /// <summary>The colour of the lines before they are traced.</summary>
    public Color32 ContourColor { get; init; } = new(0xC9, 0xCD, 0xD6);

    /// <summary>The colour of the empty paper.</summary>
    public Color32 FillingColor { get; init; } = new(255, 255, 255);
}
