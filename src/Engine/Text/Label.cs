namespace Vuro.Engine;

/// <summary>
/// Shows a text in its rectangle, in any script, with the tags of <see cref="RichText"/>. Everything that can be asked of it
/// is right at once, also in the frame in which the label was made.
/// </summary>
public sealed class Label : Graphic
{
    /// <summary>How much bolder than the font the tag "b" makes the letters, in texels of the glyphs.</summary>
    private const float Boldness = 1.5f;

    private const float StrikeHeight = 0.28f, StrikeThickness = 0.07f;

    private static Material? plain;

    private readonly List<LabelCharacter> characters = [];
    private readonly List<(Rect Place, string Link)> links = [];
    private readonly List<Vector3> vertices = [], places = [];
    private readonly List<Color32> colors = [];
    private readonly List<int> triangles = [];
    private Mesh? drawn;
    private Rect textRect;
    private float shownSize;
    private int atlasEdition;

    [Stored] private string text = "";
    [Stored] private float fontSize = 36, smallestSize = 10, largestSize = 72, lineSpacing, characterSpacing;
    [Stored] private bool autoSize, wraps = true;
    [Stored] private Vector2 alignment = new(0.5f);

    public Label()
    {
        SharedMaterial = Material.Shared(ref plain, "Text/Label");
        TakesPointers = false;
    }

    /// <summary>Raised with the label whenever one has laid out its text; what the handler changes shows at once.</summary>
    public static event Action<Label>? TextChanged;

    static Label() => StaticState.OnReset(() => TextChanged = null);

    public string Text { get => text; set => Set(ref text, value ?? ""); }

    /// <summary>The height of the letters' font in units; with <see cref="AutoSize"/> the one that was found.</summary>
    public float FontSize
    {
        get
        {
            if (!autoSize) return fontSize;
            _ = DrawnMesh;
            return shownSize;
        }
        set => Set(ref fontSize, value);
    }

    /// <summary>Takes the largest size, within the two bounds, at which the text fits into the rectangle.</summary>
    public bool AutoSize { get => autoSize; set => Set(ref autoSize, value); }

    public float SmallestSize { get => smallestSize; set => Set(ref smallestSize, value); }
    public float LargestSize { get => largestSize; set => Set(ref largestSize, value); }

    /// <summary>Hundredths of the font's height between the lines beyond the usual.</summary>
    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }

    /// <summary>Hundredths of the font's height between the characters beyond the usual.</summary>
    public float CharacterSpacing { get => characterSpacing; set => Set(ref characterSpacing, value); }

    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    public bool Wraps { get => wraps; set => Set(ref wraps, value); }

    /// <summary>Where in the rectangle the text stands: (0, 0) is the lower left, (1, 1) the upper right.</summary>
    public Vector2 Alignment { get => alignment; set => Set(ref alignment, value); }

    /// <summary>The box around the lines, in the label's own space.</summary>
    public Rect TextRect
    {
        get
        {
            _ = DrawnMesh;
            return textRect;
        }
    }

    public IReadOnlyList<LabelCharacter> Characters
    {
        get
        {
            _ = DrawnMesh;
            return characters;
        }
    }

    /// <summary>The corners of the characters, to be bent; <see cref="UploadVertices"/> shows the change.</summary>
    public Span<Vector3> Vertices
    {
        get
        {
            _ = DrawnMesh;
            return CollectionsMarshal.AsSpan(vertices);
        }
    }

    public void UploadVertices()
    {
        if (drawn == null) return;
        drawn.Vertices = CollectionsMarshal.AsSpan(vertices);
        drawn.RecalculateBounds();
    }

    /// <summary>Lays the text out now, without any bending.</summary>
    public void Rebuild()
    {
        MarkShapeChanged();
        _ = DrawnMesh;
    }

    /// <summary>The id of the link that is shown at a point of the screen.</summary>
    public string? LinkAt(Vector2 screenPoint)
    {
        if ((GetComponentInParent<Canvas>()?.Camera ?? Camera.Main) is not { } camera) return null;
        _ = DrawnMesh;
        var point = RectTransform.ScreenToLocal(screenPoint, camera);
        foreach (var (place, link) in links)
            if (place.Contains(point))
                return link;
        return null;
    }

    internal override Texture DrawnTexture => GlyphAtlas.Texture;

    private protected override bool IsOutdated => atlasEdition != GlyphAtlas.Edition;

    protected override void Fill(Mesh mesh, Rect rect)
    {
        drawn = mesh;
        characters.Clear();
        links.Clear();
        vertices.Clear();
        places.Clear();
        colors.Clear();
        triangles.Clear();
        // The atlas may run full in the middle, and then this label is outdated at once.
        atlasEdition = GlyphAtlas.Edition;
        LayOut(rect);
        mesh.Clear();
        mesh.Vertices = CollectionsMarshal.AsSpan(vertices);
        mesh.Colors = CollectionsMarshal.AsSpan(colors);
        mesh.Triangles = CollectionsMarshal.AsSpan(triangles);
        mesh.SetUv(0, CollectionsMarshal.AsSpan(places));
        TextChanged.Raise(this);
    }

    private void LayOut(Rect rect)
    {
        var rich = new RichText(text, fontSize);
        var layout = new TextLayout(rich, characterSpacing / 100);
        var lineHeight = Fonts.LineHeight + lineSpacing / 100;
        shownSize = autoSize ? FindSize(layout, rect, lineHeight) : fontSize;
        var lines = layout.BreakLines(wraps ? rect.Width / shownSize : float.PositiveInfinity);
        var size = new Vector2(lines.Max(l => l.Width), lines.Count * lineHeight - lineSpacing / 100) * shownSize;
        textRect = new Rect(rect.Min + (rect.Size - size) * alignment, size);
        var baseline = textRect.YMax - Fonts.Main.Ascent * shownSize;
        foreach (var line in lines)
        {
            var left = textRect.X + (textRect.Width - line.Width * shownSize) * alignment.X;
            foreach (var (glyph, x) in layout.Place(line)) Add(glyph, rich.StyleAt(glyph.Cluster), new Vector2(left + x * shownSize, baseline));
            baseline -= lineHeight * shownSize;
        }
    }

    private float FindSize(TextLayout layout, Rect rect, float lineHeight)
    {
        var (least, most) = (smallestSize, largestSize);
        if (Fits(most)) return most;
        while (most - least > 0.25f)
        {
            var middle = (least + most) / 2;
            if (Fits(middle)) least = middle; else most = middle;
        }
        return least;

        bool Fits(float size)
        {
            var lines = layout.BreakLines(wraps ? rect.Width / size : float.PositiveInfinity);
            return lines.Count * lineHeight * size <= rect.Height && lines.TrueForAll(l => l.Width * size <= rect.Width);
        }
    }

    private void Add(ShapedGlyph glyph, TextStyle style, Vector2 at)
    {
        var size = shownSize * style.Scale;
        var picture = GlyphAtlas.Find(glyph.Face, glyph.Id);
        var isVisible = picture.Texels.Width > 0;
        characters.Add(new LabelCharacter(isVisible, at.Y, vertices.Count));
        var color = style.Color is { } own ? own with { A = own.A * Color.A } : Color;
        if (isVisible)
        {
            var corner = at + (new Vector2(glyph.OffsetX, glyph.OffsetY) + picture.Place.Min) * size;
            AddQuad(new Rect(corner, picture.Place.Size * size), picture.Texels, style.IsBold ? Boldness : 0, color);
        }
        var box = new Rect(at.X, at.Y - Fonts.Main.Descent * size, glyph.Advance * size, Fonts.LineHeight * size);
        if (style.Link != null) links.Add((box, style.Link));
        // So far inside that no edge is near, wherever in the atlas that may be.
        if (style.IsStruck)
            AddQuad(new Rect(at.X, at.Y + (StrikeHeight - StrikeThickness / 2) * size, (glyph.Advance + characterSpacing / 100) * size, StrikeThickness * size),
                new Rect(0, 0, 1, 1), 4 * GlyphAtlas.Reach, style.StrikeColor ?? color);
    }

    private void AddQuad(Rect place, Rect texels, float boldness, Color32 color)
    {
        var first = vertices.Count;
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        foreach (var corner in corners)
        {
            vertices.Add(new Vector3(place.Min + corner * place.Size, 0));
            places.Add(new Vector3(texels.Min + corner * texels.Size, boldness));
            colors.Add(color);
        }
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }
}

/// <summary>A character of a label as it stands there, counted from left to right, line by line.</summary>
/// <param name="IsVisible">Spaces are not.</param>
/// <param name="Baseline">The height of the line that it stands on, in the label's own space.</param>
/// <param name="FirstVertex">Four vertices follow from here: bottom left, top left, top right, bottom right.</param>
public readonly record struct LabelCharacter(bool IsVisible, float Baseline, int FirstVertex);
