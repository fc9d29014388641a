namespace Vuro.Engine;

/// <summary>Something of the interface that can be seen or touched, in the rectangle of its object.</summary>
public abstract class Graphic : Renderer
{
    private const int MostRounds = 3;

    private readonly Mesh mesh = new();
    private RectTransform? rectTransform;
    private Rect filledRect;
    private bool isStale = true;

    [Stored] private Color color = Color.White;

    public Color Color { get => color; set => Set(ref color, value); }

    /// <summary>Off, pointers pass through it to what lies behind.</summary>
    [Stored] public bool TakesPointers { get; set; } = true;

    /// <summary>Added by itself where the object has none.</summary>
    public RectTransform RectTransform =>
        rectTransform is { IsAlive: true } ? rectTransform
        : rectTransform = GetComponent<RectTransform>() ?? Object.AddComponent<RectTransform>();

    public override Mesh? DrawnMesh
    {
        get
        {
            // Whoever hears of a new shape may ask for another one at once, but not for ever.
            for (var round = 0; round < MostRounds && (isStale || RectTransform.Rect != filledRect || IsOutdated); round++)
            {
                (isStale, filledRect) = (false, RectTransform.Rect);
                Guard.Run(this, static g => g.Fill(g.mesh, g.filledRect));
            }
            return mesh;
        }
    }

    public override Bounds LocalBounds => DrawnMesh?.Bounds ?? default;

    /// <summary>Has the shape made anew before it is next drawn.</summary>
    public void MarkShapeChanged()
    {
        isStale = true;
        MarkChanged();
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkShapeChanged();
    }

    /// <summary>Something other than the rectangle and the component's own data asks for a new shape.</summary>
    private protected virtual bool IsOutdated => false;

    /// <summary>Makes the shape; the mesh still holds the last one.</summary>
    protected abstract void Fill(Mesh mesh, Rect rect);

    internal override long LatestChange() => Math.Max(base.LatestChange(), DrawnMesh?.Version ?? 0);
}
