using System.Globalization;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>What an SVG file shows: groups in depth order, back to front, in the file's own units with y down.</summary>
/// <param name="Corner">Where the sheet begins; 0, 0 unless the drawing has its own middle.</param>
public sealed record Drawing(Vector2 Corner, Vector2 Size, DrawnGroup Root);

/// <summary>A named group; its items are shapes and further groups in depth order.</summary>
public sealed record DrawnGroup(string Name, IReadOnlyDictionary<string, string> Notes, bool IsHidden, IReadOnlyList<object> Items)
{
    /// <summary>Where it begins in the file.</summary>
    public int Line { get; init; }

    /// <summary>From the measure in which the group's own notes and shapes are written.</summary>
    public Matrix3x2 ToDrawing { get; init; } = Matrix3x2.Identity;

    public IEnumerable<DrawnShape> Shapes => Items.OfType<DrawnShape>();
    public IEnumerable<DrawnGroup> Groups => Items.OfType<DrawnGroup>();

    /// <summary>Also those in other groups, and hidden where these are.</summary>
    public IEnumerable<DrawnGroup> AllGroups => Groups.Select(g => g with { IsHidden = g.IsHidden || IsHidden }).SelectMany(g => g.AllGroups.Prepend(g));

    /// <summary>The point that the artist noted for it, which moves along with the group; none when there is none.</summary>
    public Vector2? Pivot
    {
        get
        {
            if (!Notes.TryGetValue("pivot", out var text)) return null;
            if (text.Split(',') is [var x, var y] && TryNumber(x, out var left) && TryNumber(y, out var top)) return Vector2.Transform(new Vector2(left, top), ToDrawing);
            throw Mistake($"data-pivot=\"{text}\" is no point: write x,y.");

            static bool TryNumber(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
        }
    }

    public ContentException Mistake(string what) => new($"{(Name == "" ? "the drawing" : Name)}: {what}", Line);
}
