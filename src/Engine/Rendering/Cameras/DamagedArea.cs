namespace Vuro.Engine;

/// <summary>The parts of a picture that must be drawn again: a few rectangles that never overlap, in pixels.</summary>
internal sealed class DamagedArea
{
    private const int Most = 4;

    // Edges are soft, and some shaders push them out by half a pixel.
    private const float Margin = 2;

    private readonly List<Rect> parts = [];
    private Rect whole;

    public List<Rect> Parts => parts;
    public bool IsEmpty => parts.Count == 0;

    /// <summary>How much of the picture it covers, in 0..1.</summary>
    public float Share
    {
        get
        {
            var sum = 0f;
            foreach (var part in parts) sum += Area(part);
            return sum / Area(whole);
        }
    }

    public void Start(float width, float height)
    {
        parts.Clear();
        whole = new Rect(0, 0, width, height);
    }

    public void AddAll()
    {
        parts.Clear();
        parts.Add(whole);
    }

    public void Add(Rect rect)
    {
        var part = Rect.FromMinMax(
            MathF.Max(MathF.Floor(rect.XMin - Margin), 0), MathF.Max(MathF.Floor(rect.YMin - Margin), 0),
            MathF.Min(MathF.Ceiling(rect.XMax + Margin), whole.Width), MathF.Min(MathF.Ceiling(rect.YMax + Margin), whole.Height));
        if (!(part is { Width: > 0, Height: > 0 })) return;
        Join(part);
        while (parts.Count > Most) JoinNearest();
    }

    // Whatever it touches becomes one with it, which may make it touch more.
    private void Join(Rect part)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].Overlaps(part)) continue;
            part = part.Around(parts[i]);
            parts.RemoveAt(i);
            i = -1;
        }
        parts.Add(part);
    }

    private void JoinNearest()
    {
        var (first, second, least) = (0, 1, float.MaxValue);
        for (var i = 0; i < parts.Count; i++)
            for (var j = i + 1; j < parts.Count; j++)
            {
                var added = Area(parts[i].Around(parts[j])) - Area(parts[i]) - Area(parts[j]);
                if (added < least) (first, second, least) = (i, j, added);
            }
        var joined = parts[first].Around(parts[second]);
        parts.RemoveAt(second);
        parts.RemoveAt(first);
        Join(joined);
    }

    private static float Area(Rect rect) => rect.Width * rect.Height;
}
