using Vuro.ToolKit.Core.Net.Collections;

namespace Vuro.ToolKit.Painting;

// Draws filled outlines, for canvases and for saved paintings.
public sealed partial class CanvasFillings
{
    // In pixels, and in points.
    private const float Tolerance = 1;
    private const int MostLeftOut = 64;

    private static readonly List<Vector2> Corners = [];
    private static Material? fillingMaterial;

    // The only part of the canvas's picture that is to be drawn again, and that picture as it was drawn last.
    private Rect? changedPart;
    private long drawnVersion = -1;

    private static Material FillingMaterial => Material.Shared(ref fillingMaterial, "Vuro.ToolKit.Painting/FillingNegate");

    /// <summary>The canvas's picture of the areas is to be drawn again.</summary>
    public bool UpdateRequired
    {
        get;
        set => (field, changedPart) = (value, null);
    }

    /// <summary>Draws the areas into the canvas's picture of them.</summary>
    public void Update()
    {
        if (GetShapes(false, false) == null || !canvas.FillingTexture.IsAlive()) return;
        Render(RenderInfos, canvas.FillingTexture, canvas.Template, canvas.FillingTexture.Version == drawnVersion ? changedPart : null);
        drawnVersion = canvas.FillingTexture.Version;
        UpdateRequired = false;
    }

    /// <summary>As <see cref="UpdateRequired"/>, for a part in canvas pixels.</summary>
    internal void RequireUpdate(Rect part)
    {
        if (UpdateRequired && changedPart == null) return;
        part = changedPart?.Around(part) ?? part;
        UpdateRequired = true;
        changedPart = part;
    }

    /// <summary>Clears a picture and draws the areas with their colours and patterns.</summary>
    /// <param name="template">Gives the units in which patterns are placed.</param>
    /// <param name="part">In pixels; what lies outside stays as it is. None is all of the picture.</param>
    public static void Render(IEnumerable<CanvasFillingInfo> infos, RenderTexture fillingTexture, PaintableTemplate? template, Rect? part = null)
    {
        var size = new Rect(0, 0, fillingTexture.Width, fillingTexture.Height);
        var toTemplate = template.IsAlive() ? TemplatePreprocessor.RectToRectMatrix(size, template.FinalRect) : Matrix4x4.Identity;
        Graphics.Clear(fillingTexture, Color.Clear, part);
        SetupMaterial(null, 0, Vector4.Zero);
        using (fillingTexture.Activate()) Draw(infos, toTemplate, part);
    }

    /// <summary>Clears a picture and draws the areas in white, cut at the edge of the template's paintable zone.</summary>
    /// <param name="layersTransform">Scale and offset from the picture's coordinates in 0..1 to the template's.</param>
    public static void RenderMask(IEnumerable<CanvasFillingInfo> infos, RenderTexture fillingTexture, PaintableTemplate? template, Vector4 layersTransform)
    {
        SetupMaterial(template, new Vector2(fillingTexture.Width, fillingTexture.Height), layersTransform);
        using (fillingTexture.Activate(Color.Clear)) Draw(infos, Matrix4x4.Identity, null, Color.White);
    }

    /// <summary>Draws areas into the active target, in its pixels, each with its colour and pattern. Before it comes <c>SetupMaterial</c>.</summary>
    /// <param name="uvMatrix">From the pixels to the units in which patterns are placed.</param>
    /// <param name="part">In pixels; what lies outside stays as it is. None is all of the target.</param>
    public static void Draw(IEnumerable<CanvasFillingInfo> infos, in Matrix4x4 uvMatrix, Rect? part = null)
    {
        foreach (var info in infos)
            if (info.Shape != null)
                Draw(info.Shape, Matrix4x4.Invert(info.Matrix, out var toPattern) ? uvMatrix * toPattern : uvMatrix, info.Pattern, info.Color, part);
    }

    /// <summary>As the first one, but all with the same texture and colour.</summary>
    /// <param name="uvMatrix">From the pixels to the coordinates of the texture.</param>
    public static void Draw(IEnumerable<CanvasFillingInfo> infos, in Matrix4x4 uvMatrix, Texture? texture, Color color) =>
        Draw(infos.Select(static info => info.Shape ?? []), uvMatrix, texture, color);

    /// <inheritdoc cref="Draw(IEnumerable{CanvasFillingInfo}, in Matrix4x4, Texture?, Color)"/>
    public static void Draw(IEnumerable<IList<Vector2>> polygons, in Matrix4x4 uvMatrix, Texture? texture, Color color)
    {
        foreach (var polygon in polygons) Draw(polygon, uvMatrix, texture, color, null);
    }

    /// <summary>Has the next areas cut at the edge of a template's paintable zone, which covers the whole picture; none cuts nothing.</summary>
    /// <param name="textureSize">Of the picture, in pixels.</param>
    public static void SetupMaterial(PaintableTemplate? template, Vector2 textureSize) =>
        SetupMaterial(template, textureSize, new Vector4(1, 1, 0, 0));

    /// <inheritdoc cref="SetupMaterial(PaintableTemplate?, Vector2)"/>
    /// <param name="layersTransform">Scale and offset from the picture's coordinates in 0..1 to the template's.</param>
    public static void SetupMaterial(PaintableTemplate? template, Vector2 textureSize, Vector4 layersTransform)
    {
        var scale = new Vector2(layersTransform.X, layersTransform.Y);
        var size = textureSize / scale;
        SetupMaterial(template, Math.Max(size.X, size.Y), new Vector4(scale / textureSize, layersTransform.Z, layersTransform.W));
    }

    /// <inheritdoc cref="SetupMaterial(PaintableTemplate?, Vector2)"/>
    /// <param name="screenSize">The template's longer side in pixels of the picture.</param>
    /// <param name="layersTransform">Scale and offset from the texture coordinates of the areas to the template's in 0..1.</param>
    public static void SetupMaterial(PaintableTemplate? template, float screenSize, Vector4 layersTransform)
    {
        var isCut = template.IsAlive();
        FillingMaterial.SetTexture("_LayersTex", isCut ? template!.FinalTexture : null);
        FillingMaterial.SetVector("_LayersTex_ST", isCut ? layersTransform : Vector4.Zero);
        FillingMaterial.SetFloat("_Blur", isCut ? 1 / (template!.SdfRange * screenSize) : 0);
    }

    /// <summary>From the pixels of a saved painting to those of a canvas: add the offset, then scale.</summary>
    public static (Vector2 Scale, Vector2 Offset) CalculateShapeScaleAndOffset(Vector2 targetSize, Vector2 sourceSize, Vector4 textureTransform) =>
        (targetSize / (new Vector2(textureTransform.X, textureTransform.Y) * sourceSize),
            -new Vector2(textureTransform.Z, textureTransform.W) * sourceSize);

    public static RingBuffer<Vector2> TransformShape(IList<Vector2> shape, Vector2 scale, Vector2 offset)
    {
        var moved = new RingBuffer<Vector2>(erase: true) { Capacity = shape.Count };
        for (var i = 0; i < shape.Count; i++) moved.Add(scale * (offset + shape[i]));
        return moved;
    }

    /// <summary>One at a time: outlines drawn together would cancel out where they lie over each other.</summary>
    private static void Draw(IList<Vector2> shape, in Matrix4x4 uvMatrix, Texture? texture, Color color, Rect? part)
    {
        Corners.Clear();
        for (var i = 0; i < shape.Count; i = FindNextCorner(shape, i)) Corners.Add(shape[i]);
        FillingMaterial.Color = color;
        PaintableCanvas.DrawPolygon(Corners, uvMatrix, 0, FillingMaterial, texture.IsAlive() ? texture : null, part);
    }

    /// <summary>Leaves out points that lie on a straight way: outlines have one for each map pixel, and many triangles take long.</summary>
    private static int FindNextCorner(IList<Vector2> shape, int first)
    {
        var last = first + 1;
        while (last < shape.Count && last - first < MostLeftOut && IsStraight(last + 1)) last++;
        return last;

        bool IsStraight(int end)
        {
            var (from, way) = (shape[first], shape[end % shape.Count] - shape[first]);
            for (var i = first + 1; i < end; i++)
                if (Vector2.Distance(shape[i], from + way * Numbers.Clamp01(Vector2.Dot(shape[i] - from, way) / way.LengthSquared())) > Tolerance) return false;
            return true;
        }
    }
}
