namespace Vuro.ContentBuilder.Drawings;

/// <summary>What an SVG file shows: groups in depth order, back to front, in the file's own units with y down.</summary>
/// <param name="Corner">Where the sheet begins; 0, 0 unless the drawing has its own middle.</param>
public sealed record Drawing(Vector2 Corner, Vector2 Size, DrawnGroup Root);

/// <summary>A named group; its items are shapes and further groups in depth order.</summary>
public sealed record DrawnGroup(string Name, IReadOnlyDictionary<string, string> Notes, bool IsHidden, IReadOnlyList<object> Items)
{
    /// <summary>Where it begins in the file.</summary>
    public int Line { get; init; }

    public IEnumerable<DrawnShape> Shapes => Items.OfType<DrawnShape>();
    public IEnumerable<DrawnGroup> Groups => Items.OfType<DrawnGroup>();

    public ContentException Mistake(string what) => new($"{Name}: {what}", Line);
}
