namespace Vuro.Engine;

/// <summary>Draws a line of one width and colour through points of the object's own plane.</summary>
public sealed class LineRenderer : Renderer
{
    // Half the depth of the soft edge, about half a pixel of the screen.
    private const float Softness = 0.75f;

    [Stored] private List<Vector3> points = [];
    [Stored] private bool isLoop;
    [Stored] private float width = 1;
    [Stored] private Color color = Color.White;
    [Stored] private int cornerVertices, capVertices;
    private readonly Mesh mesh = new();
    private readonly List<Vector3> vertices = [];
    private readonly List<Color32> colors = [];
    private readonly List<int> triangles = [];
    private bool isStale = true;

    public ReadOnlySpan<Vector3> Points
    {
        get => CollectionsMarshal.AsSpan(points);
        set
        {
            CollectionsMarshal.SetCount(points, value.Length);
            value.CopyTo(CollectionsMarshal.AsSpan(points));
            isStale = true;
            MarkChanged();
        }
    }

    /// <summary>Joins the last point to the first.</summary>
    public bool IsLoop { get => isLoop; set => Set(ref isLoop, value); }

    public float Width { get => width; set => Set(ref width, value); }

    public Color Color { get => color; set => Set(ref color, value); }

    /// <summary>How many more points round off each corner.</summary>
    public int CornerVertices { get => cornerVertices; set => Set(ref cornerVertices, value); }

    /// <summary>How many points round off each end.</summary>
    public int CapVertices { get => capVertices; set => Set(ref capVertices, value); }

    public override Bounds LocalBounds => DrawnMesh!.Bounds;

    public override Mesh? DrawnMesh
    {
        get
        {
            if (isStale) Build();
            return mesh;
        }
    }

    private void Set<T>(ref T field, T value)
    {
        isStale = true;
        Change(ref field, value);
    }

    private void Build()
    {
        isStale = false;
        vertices.Clear();
        colors.Clear();
        triangles.Clear();
        var count = points.Count;
        if (count > 1 && width > 0)
        {
            var isOpen = !isLoop || count < 3;
            for (var i = 0; i < count; i++)
            {
                var coming = Way(i == 0 ? isOpen ? 0 : count - 1 : i - 1);
                var going = isOpen && i == count - 1 ? coming : Way(i);
                if (isOpen && i == 0) AddCap(points[i], -going, isStart: true);
                AddCorner(i, coming, going);
                if (isOpen && i == count - 1) AddCap(points[i], going, isStart: false);
            }
            if (!isOpen) AddCorner(0, Way(count - 1), Way(0), most: 1);
        }
        mesh.Clear();
        mesh.Vertices = CollectionsMarshal.AsSpan(vertices);
        mesh.Colors = CollectionsMarshal.AsSpan(colors);
        mesh.Triangles = CollectionsMarshal.AsSpan(triangles);
    }

    /// <summary>The direction from a point to the next one.</summary>
    private Vector2 Way(int from)
    {
        var way = points[(from + 1) % points.Count] - points[from];
        var flat = new Vector2(way.X, way.Y);
        return flat == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(flat);
    }

    /// <param name="most">How many of the corner's sections to add.</param>
    private void AddCorner(int point, Vector2 coming, Vector2 going, int most = int.MaxValue)
    {
        var turn = MathF.Atan2(coming.X * going.Y - coming.Y * going.X, Vector2.Dot(coming, going));
        var (sin, cos) = MathF.SinCos(turn / 2);
        // A sharp corner without rounding is cut off: its tip would reach far out.
        var sections = cornerVertices > 0 || cos < 0.5f ? cornerVertices + 2 : 1;
        // The inner side stays where both edges meet, unless that lies beyond the neighbours.
        var inner = Turned(coming, sin, cos) * MathF.Min(1 / MathF.Max(cos, 0.01f), MathF.Max(1, 2 * RoomAt(point) / width));
        for (var i = 0; i < Math.Min(sections, most); i++)
        {
            var outer = inner;
            if (sections > 1)
            {
                (sin, cos) = MathF.SinCos(turn * i / (sections - 1));
                outer = Turned(coming, sin, cos);
            }
            var (left, right) = turn > 0 ? (inner, outer) : (outer, inner);
            AddSection(points[point], new Vector2(-left.Y, left.X), new Vector2(right.Y, -right.X));
        }
    }

    private float RoomAt(int point)
    {
        var (before, after) = (points[(point + points.Count - 1) % points.Count], points[(point + 1) % points.Count]);
        return MathF.Min(Vector3.Distance(before, points[point]), Vector3.Distance(after, points[point]));
    }

    /// <summary>Half a disc, cut across the line.</summary>
    private void AddCap(Vector3 at, Vector2 outward, bool isStart)
    {
        for (var i = 0; i < capVertices; i++)
        {
            var part = isStart ? i : capVertices - 1 - i;
            var (sin, cos) = MathF.SinCos(part * MathF.PI / 2 / capVertices);
            var side = new Vector2(outward.Y, -outward.X) * (isStart ? sin : -sin);
            AddSection(at, outward * cos + side, outward * cos - side);
        }
    }

    /// <summary>Four vertices across the line, soft at both edges, joined to the four before them.</summary>
    private void AddSection(Vector3 at, Vector2 left, Vector2 right)
    {
        var (inner, outer) = (MathF.Max(width / 2 - Softness, 0), width / 2 + Softness);
        var (full, clear) = ((Color32)color, (Color32)color.WithAlpha(0));
        Add(left * outer, clear);
        Add(left * inner, full);
        Add(right * inner, full);
        Add(right * outer, clear);
        var first = vertices.Count - 8;
        for (var i = 0; first >= 0 && i < 3; i++)
            triangles.AddRange([first + i, first + i + 4, first + i + 5, first + i, first + i + 5, first + i + 1]);

        void Add(Vector2 offset, Color32 shade)
        {
            vertices.Add(at + new Vector3(offset, 0));
            colors.Add(shade);
        }
    }

    private static Vector2 Turned(Vector2 v, float sin, float cos) => new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
}
