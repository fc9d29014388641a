namespace Vuro.Engine;

/// <summary>Shows a drawing or a texture in its rectangle.</summary>
public sealed class Picture : Graphic
{
    [Stored] private VectorPicture? art;
    [Stored] private string? part;
    [Stored] private Texture? texture;
    [Stored] private float corners, fillAmount = 1;

    public Picture() => SharedMaterial = SpriteRenderer.Plain;

    /// <summary>
    /// A drawing, stretched from its sheet to the rectangle. It brings the material for drawings along. The colour goes to
    /// its part "tint", or to all of it where it has none.
    /// </summary>
    public VectorPicture? Art
    {
        get => art;
        set
        {
            if (art == value) return;
            art = value;
            SharedMaterial = value == null ? SpriteRenderer.Plain : VectorPicture.Ink;
            MarkShapeChanged();
        }
    }

    /// <summary>Shows only this part of the drawing and what it carries.</summary>
    public string? Part { get => part; set => Set(ref part, value); }

    /// <summary>Shown where there is no drawing; none shows the material's own.</summary>
    public Texture? Texture { get => texture is { IsAlive: true } ? texture : null; set => Set(ref texture, value); }

    /// <summary>So much of each corner of a drawing keeps its shape, in units of the drawing, while the middle stretches.</summary>
    public float Corners { get => corners; set => Set(ref corners, value); }

    /// <summary>How much shows, in 0..1: of a texture clockwise from the top; of a drawing its lines as a pen would draw them, and its areas from the left.</summary>
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0, 1)); }

    internal override Texture? DrawnTexture => Texture;

    /// <summary>Makes the rectangle as large as the drawing, or the texture, times a factor.</summary>
    public void SetNativeSize(float scale = 1)
    {
        if (art != null) RectTransform.Size = art.Sheet.Size * scale;
        else if (Texture is { } shown) RectTransform.Size = new Vector2(shown.Width, shown.Height) * scale;
    }

    protected override void Fill(Mesh mesh, Rect rect)
    {
        if (art == null) FillWithTexture(mesh, rect);
        else if (fillAmount > 0) VectorMesh.Fill(mesh, [.. art.ShapesOf(part, Color).Select(s => Placed(s, art.Sheet, rect))], Vector2.Zero);
        else mesh.Clear();
    }

    private VectorShape Placed(VectorShape shape, Rect sheet, Rect rect)
    {
        var scale = corners > 0 ? 1 : MathF.Min(rect.Width / sheet.Width, rect.Height / sheet.Height);
        // What lies beyond the edge of a partly shown area is pressed flat against it.
        var edge = shape.Lines.Count == 0 ? fillAmount * rect.Width : float.MaxValue;
        if (fillAmount < 1) shape = shape with { Lines = [.. shape.Lines.Select(l => l.Begun(fillAmount))] };
        return shape.Placed(Place, scale);

        Vector2 Place(Vector2 point) => new(
            MathF.Min(Stretch(point.X - sheet.X, sheet.Width, rect.Width), edge) + rect.X,
            Stretch(point.Y - sheet.Y, sheet.Height, rect.Height) + rect.Y);
    }

    private float Stretch(float at, float from, float to)
    {
        if (corners <= 0) return at / from * to;
        if (at <= corners) return at;
        return at >= from - corners ? at + to - from : corners + (at - corners) / (from - 2 * corners) * (to - 2 * corners);
    }

    private void FillWithTexture(Mesh mesh, Rect rect)
    {
        mesh.Clear();
        Span<Vector2> edge = [new(0.5f, 1), new(1, 1), new(1, 0), new(0, 0), new(0, 1), new(0.5f, 1)];
        Span<float> reachedAt = [0, 0.125f, 0.375f, 0.625f, 0.875f, 1];
        var uv = new List<Vector2>();
        if (fillAmount >= 1) uv.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        else if (fillAmount > 0)
        {
            uv.AddRange([new(0.5f), edge[0]]);
            for (var i = 1; i < edge.Length; i++)
            {
                if (fillAmount > reachedAt[i]) { uv.Add(edge[i]); continue; }
                // Along a side the angle grows by its tangent from the side's middle.
                var (sin, cos) = MathF.SinCos(fillAmount * MathF.Tau);
                uv.Add(new Vector2(0.5f) + new Vector2(sin, cos) * 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
                break;
            }
        }
        var shade = (Color32)Color;
        mesh.Vertices = [.. uv.Select(p => new Vector3(rect.Min + p * rect.Size, 0))];
        mesh.Uv0 = CollectionsMarshal.AsSpan(uv);
        mesh.Colors = [.. uv.Select(_ => shade)];
        mesh.Triangles = [.. Enumerable.Range(1, Math.Max(uv.Count - 2, 0)).SelectMany(i => new[] { 0, i, i + 1 })];
    }
}
