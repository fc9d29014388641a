using Vuro.ToolKit.Core.Net.Collections;

namespace Vuro.ToolKit.Painting;

// Draws filled outlines, for canvases and for saved paintings.
public sealed partial class CanvasFillings
{
    // In pixels, and in points.
    private const float Tolerance = 1;
    private const int MostLeftOut = 64;

    private static readonly VertexBatch Fan = new();
    private static Material? fillingMaterial;

    private static Material FillingMaterial => fillingMaterial.IsAlive()
        ? fillingMaterial
        : fillingMaterial = new Material(Shader.Find("Vuro.ToolKit.Painting/FillingNegate"));

    /// <summary>Clears a picture and draws the areas with their colours and patterns.</summary>
    /// <param name="template">Gives the units in which patterns are placed.</param>
    /// <param name="part">In pixels; what lies outside stays as it is. None is all of the picture.</param>
    public static void Render(IEnumerable<CanvasFillingInfo> infos, RenderTexture fillingTexture, PaintableTemplate? template, Rect? part = null)
    {
        var size = new Rect(0, 0, fillingTexture.Width, fillingTexture.Height);
        var toTemplate = template.IsAlive() ? TemplatePreprocessor.RectToRectMatrix(size, template.FinalRect) : Matrix4x4.Identity;
        Graphics.Clear(fillingTexture, Color.Clear, part);
        SetupMaterial(null, 0, Vector4.Zero);
        foreach (var info in infos)
            if (info.Shape != null)
                Draw(fillingTexture, part, info.Shape, Matrix4x4.Invert(info.Matrix, out var toPattern) ? toTemplate * toPattern : toTemplate, info.Pattern, info.Color);
    }

    /// <summary>Clears a picture and draws the areas in white, cut at the edge of the template's paintable zone.</summary>
    /// <param name="layersTransform">Scale and offset from the picture's coordinates in 0..1 to the template's.</param>
    public static void RenderMask(IEnumerable<CanvasFillingInfo> infos, RenderTexture fillingTexture, PaintableTemplate? template, Vector4 layersTransform)
    {
        var size = new Vector2(fillingTexture.Width, fillingTexture.Height);
        var scale = new Vector2(layersTransform.X, layersTransform.Y);
        fillingTexture.Clear();
        SetupMaterial(template, Math.Max(size.X / scale.X, size.Y / scale.Y), new Vector4(scale / size, layersTransform.Z, layersTransform.W));
        foreach (var info in infos)
            if (info.Shape != null) Draw(fillingTexture, null, info.Shape, Matrix4x4.Identity, null, Color.White);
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

    /// <param name="screenSize">The template's longer side in pixels of the picture.</param>
    /// <param name="layersTransform">From the outline's texture coordinates to the template's in 0..1.</param>
    private static void SetupMaterial(PaintableTemplate? template, float screenSize, Vector4 layersTransform)
    {
        var isCut = template.IsAlive();
        FillingMaterial.SetTexture("_LayersTex", isCut ? template!.FinalTexture : null);
        FillingMaterial.SetVector("_LayersTex_ST", layersTransform);
        FillingMaterial.SetFloat("_Blur", isCut ? 1 / (template!.SdfRange * screenSize) : 0);
    }

    /// <summary>One at a time: outlines drawn together would cancel out where they lie over each other.</summary>
    private static void Draw(RenderTexture target, Rect? part, IList<Vector2> shape, in Matrix4x4 uvMatrix, Texture? texture, Color color)
    {
        Fan.Clear();
        for (var i = 0; i < shape.Count; i = FindNextCorner(shape, i))
            Fan.AddVertex(new Vertex(new Vector3(shape[i], 0), new Color32(255, 255, 255), new Vector3(Vector2.Transform(shape[i], uvMatrix), 0), default));
        for (var i = 2; i < Fan.VertexCount; i++) Fan.AddTriangle(0, i - 1, i);
        FillingMaterial.Color = color;
        Graphics.Draw(new DrawCall { Target = target, Material = FillingMaterial, MainTexture = texture.IsAlive() ? texture : null, Vertices = Fan, Clip = part });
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
