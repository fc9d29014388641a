/*
 * Turns a drawing into a picture of parts, each with its layers of triangles and pen lines.
 * AddGroup walks the groups in drawing order, makes a draft of each and cuts its runs of shapes
 * into layers. Only then can Make sort the drafts, since data-on may name a group that stands
 * later, and finish them as parts. Cutting works in the coordinates of the drawing, and Placed
 * moves the results around the origin. The drafts and the depth grow along the way, so each
 * drawing gets a maker of its own.
 */
namespace Vuro.ContentBuilder.Drawings;

/// <summary>Cuts a drawing into triangles, part by part, and lays it around its origin with y up.</summary>
public sealed class VectorPictureMaker
{
    private const string Paper = "paper", Outline = "outline", Ink = "ink";

    /// <summary>What a child's painting takes the place of lies in layers apart from the ink that stays above it.</summary>
    private static readonly string[] PaintedLayers = [Paper, Outline];

    private readonly Drawing drawing;
    private readonly Vector2 origin;
    private readonly List<Draft> drafts = [];
    /// <summary>
    /// Counts layers through the whole drawing, so the order of painting survives when parts are
    /// sorted by carrier.
    /// </summary>
    private int depth;

    private VectorPictureMaker(Drawing drawing)
    {
        this.drawing = drawing;
        // Without a pivot the middle serves: corner (0, 0) and size (100, 60) give (50, 30).
        origin = drawing.Root.Pivot ?? drawing.Corner + drawing.Size / 2;
    }

    /// <summary>
    /// Records compare by value, but each draft has its own list of layers, and lists compare by
    /// reference; so searches and sets tell drafts apart.
    /// </summary>
    private sealed record Draft(DrawnGroup Group, Draft? Around, List<VectorLayer> Layers);

    public static VectorPicture Make(Drawing drawing) => new VectorPictureMaker(drawing).Make();

    private VectorPicture Make()
    {
        AddGroup(drawing.Root, null);
        // The root's draft comes first, as AddGroup adds a draft before it goes deeper. Without
        // shapes of its own it leaves the list before any data-on is looked up.
        if (drafts[0].Layers.Count == 0) drafts.RemoveAt(0);
        var ordered = new List<Draft>();
        foreach (var draft in drafts) Place(draft, []);

        // The lower left corner in the drawing becomes the one with the least x and y: with the
        // origin at (50, 30), (0, 60) turns into (-50, -30).
        var corner = Placed(drawing.Corner + drawing.Size with { X = 0 });
        return new VectorPicture { Sheet = new Rect(corner, drawing.Size), Parts = [.. ordered.Select(Finish)] };

        // Whoever carries a part comes before it, wherever both stand in the drawing.
        void Place(Draft draft, HashSet<Draft> waiting)
        {
            if (ordered.Contains(draft)) return;
            // Holds the chain from one starting draft. If A is on B and B on A, A comes up a
            // second time before it is ordered, and Add returns false.
            if (!waiting.Add(draft)) throw draft.Group.Mistake("data-on leads back to the part itself.");
            if (CarrierOf(draft) is { } carrier) Place(carrier, waiting);
            ordered.Add(draft);
        }

        // Needs the complete order, as Parent is an index into it, or -1 without a carrier.
        // MiddleOf works on points already placed, so only a noted pivot still goes through
        // Placed.
        VectorPart Finish(Draft draft) => new()
        {
            Name = draft.Group.Name,
            Parent = CarrierOf(draft) is { } carrier ? ordered.IndexOf(carrier) : -1,
            Pivot = draft.Group.Pivot is { } pivot ? Placed(pivot) : MiddleOf(draft),
            IsShown = !draft.Group.IsHidden,
            Notes = draft.Group.Notes.Where(n => n.Key is not ("pivot" or "on")).ToDictionary(),
            Layers = draft.Layers,
        };
    }

    private void AddGroup(DrawnGroup group, Draft? around)
    {
        // Runs before the group's own draft is added, or it would find itself. A repeated name
        // passes only under another surrounding group and without notes.
        if (group.Name != "" && drafts.Exists(d => d.Group.Name == group.Name && (d.Around == around || group.Notes.Count > 0)))
            throw group.Mistake("two groups have this name.");
        var draft = new Draft(group, around, []);
        drafts.Add(draft);
        var (run, layer) = (new List<DrawnShape>(), Ink);
        foreach (var item in group.Items)
        {
            // Only a group with a step is split into paper, outline and ink; elsewhere all shapes
            // count as ink.
            var next = item is DrawnShape shape && group.Notes.ContainsKey("step") ? LayerOf(shape) : Ink;
            // The run must end before layer changes, since EndRun reads it. An inner group ends it
            // too, so that shape, group, shape get depths 0, 1 and 2 and keep their order.
            if (item is DrawnGroup || next != layer) EndRun();
            layer = next;
            if (item is DrawnGroup inner) AddGroup(inner, group.Name == "" ? null : draft);
            else run.Add((DrawnShape)item);
        }
        EndRun();

        void EndRun()
        {
            if (run.Count == 0) return;
            // Outside paper, a shape's cover comes from its own pen lines and those later in the
            // run, not from earlier ones. The spread evaluates everything before the run is
            // cleared.
            draft.Layers.Add(new VectorLayer(layer, depth++, [.. run.SelectMany((s, i) => Cut(s, layer == Paper ? LinesAround(s) : new Cover([.. run.Skip(i).SelectMany(Pen)])))]));
            run.Clear();
        }

        // They are another layer, but come and go with the paper. Its edge also tells where a finger touches it, and strays less.
        Cover LinesAround(DrawnShape paper) =>
            new([.. group.Shapes.SkipWhile(s => s != paper).Where(s => s == paper || LayerOf(s) == Outline).SelectMany(Pen)], reach: 0.05f);
    }

    private static string LayerOf(DrawnShape shape) => Array.Find(PaintedLayers, l => shape.Name.EndsWith("-" + l)) ?? Ink;

    private Draft? CarrierOf(Draft draft)
    {
        // A note wins over the surrounding group; where several groups share the name, the first
        // in the drawing is taken.
        if (!draft.Group.Notes.TryGetValue("on", out var name)) return draft.Around;
        return drafts.Find(d => d.Group.Name == name) ??
            throw draft.Group.Mistake($"data-on names '{name}', but there is no such group.");
    }

    private IEnumerable<VectorShape> Cut(DrawnShape shape, Cover cover)
    {
        // The fill comes before the stroke, which lies above it.
        if (shape.Fill.Alpha > 0) yield return Cut(shape, shape.Path, shape.Fill, cover);
        if (shape.Inked == null || shape.Stroke.Alpha == 0) yield break;
        var lines = Pen(shape).Select(l => new PenLine([.. l.Points.Select(Placed)], l.Width)).ToList();
        // Without pen lines the inked outline is cut as an area instead.
        yield return lines.Count > 0 ? new VectorShape(Packed(shape.Stroke), [], []) { Lines = lines } : Cut(shape, shape.Inked, shape.Stroke, Cover.None);
    }

    /// <summary>The way of an opaque round pen. Any other would show through itself where its line crosses itself, and is cut like an area.</summary>
    private static IEnumerable<PenLine> Pen(DrawnShape shape) => shape.HasRoundPen && shape.Stroke.Alpha == byte.MaxValue
        ? Flattening.Flatten(shape.Path, Region.Tolerance).Select(l => new PenLine([.. l], shape.StrokeWidth))
        : [];

    private VectorShape Cut(DrawnShape shape, SKPath area, SKColor color, Cover cover)
    {
        try
        {
            // A failure under a cover leads to one more try without any; that try must arrive with
            // an empty cover, or it would repeat without end.
            return Cut(Region.Of(area), color, cover);
        }
        catch (InvalidOperationException) when (!cover.IsEmpty)
        {
            // With fewer points the edge may cross itself.
            return Cut(shape, area, color, Cover.None);
        }
        catch (InvalidOperationException)
        {
            throw new ContentException($"{shape.Place}: the shape crosses itself in a way that cannot be cut into triangles; move a point a little.", shape.Line);
        }
    }

    private VectorShape Cut(Region region, SKColor color, Cover cover)
    {
        var (edges, triangles, points) = (new List<VectorEdge>(), new List<int>(), 0);
        foreach (var piece in region.Pieces)
        {
            var (first, around) = (points, piece.Rings.Select(r => cover.EdgeAlong(r, Thickness.RoomAlong(r, piece))).ToList());
            // Triangulation counts from 0 in each piece, so its numbers are shifted: after a piece
            // of 10 points, 0 becomes 10. Placing the points afterwards keeps their order, and so
            // the numbers.
            triangles.AddRange(Triangulation.Of(around.Select(e => e.Points)).Select(i => first + i));
            edges.AddRange(around.Select(e => e with { Points = [.. e.Points.Select(Placed)] }));
            points += around.Sum(e => e.Points.Length);
        }
        return new VectorShape(Packed(color), edges, [.. triangles]);
    }

    private static Color32 Packed(SKColor color) => new(color.Red, color.Green, color.Blue, color.Alpha);

    /// <summary>
    /// Turning y over also reverses the direction in which rings and triangles run.
    /// </summary>
    private Vector2 Placed(Vector2 point) => new(point.X - origin.X, origin.Y - point.Y);

    private static Vector2 MiddleOf(Draft draft)
    {
        var shapes = draft.Layers.SelectMany(l => l.Shapes).ToList();
        var points = shapes.SelectMany(s => s.Edges).SelectMany(e => e.Points).Concat(shapes.SelectMany(s => s.Lines).SelectMany(l => l.Points)).ToList();
        if (points.Count == 0) return Vector2.Zero;
        // The middle of the box around the points, not their average; Aggregate would throw on an
        // empty list, hence the check before.
        return (points.Aggregate(Vector2.Min) + points.Aggregate(Vector2.Max)) / 2;
    }
}
