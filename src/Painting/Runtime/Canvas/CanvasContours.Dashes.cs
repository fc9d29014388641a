namespace Vuro.ToolKit.Painting;

// Dashes along the lines, which lead the child's hand.
public sealed partial class CanvasContours
{
    private static readonly VertexBatch Dots = new();
    private static Material? dashSplatMaterial;

    private static Material DashSplatMaterial => Material.Shared(ref dashSplatMaterial, "Vuro.ToolKit.Painting/DashToSDF");

    /// <summary>Draws the dashes into the canvas's own copy of the template's distances.</summary>
    /// <param name="timeOffset">Moves them along the lines, in periods.</param>
    /// <param name="radiusScale">Their thickness against the lines'; 0 draws none.</param>
    /// <param name="density">So many times as many of them as the template has.</param>
    public void SetDashLayer(float timeOffset, float radiusScale, float density = 1)
    {
        if (Canvas.Template is not { IsAlive: true } template || Canvas.MainLayer == null) return;
        var target = Canvas.SdfOverride ??= PaintableCanvas.MakeRenderTexture(Canvas.Width, Canvas.Height, null);
        target.Blit(Color.Clear, template.FinalTexture, DashSplatMaterial, 0);
        if (radiusScale <= 0 || template.ContourPaths is not { } paths) return;
        Dots.Clear();
        var path = new DashEvaluator(PathPointInfos, radiusScale);
        for (var line = 0; line < Count; line++)
        {
            path.SetRange(Ranges[line]);
            AddDashes(template, path, paths.SubpathInfoGet(line), timeOffset, density);
        }
        Graphics.Draw(new DrawCall { Target = target, Material = DashSplatMaterial, Vertices = Dots, Pass = 1 });
    }

    private void AddDashes(PaintableTemplate template, in DashEvaluator path, ContourDashInfo dash, float timeOffset, float density)
    {
        if (!(dash.Tiling > 0)) return;
        var (rect, longer) = (template.FinalRect, Math.Max(Canvas.Width, Canvas.Height));
        var toPixels = (Vector2)Canvas.Size / Canvas.SubSize;
        var unit = longer / Math.Max(rect.Width, rect.Height);
        var step = (float)Canvas.SubSize.Max() / longer;
        // Where the template's number is not kept, the dashes at least close round the line.
        var count = density == 1 ? dash.Tiling : MathF.Max(MathF.Round(dash.Tiling * density), 1);
        var period = path.TotalTime / count;
        for (var k = 0; k < count; k++)
            for (var way = 0f; way <= dash.Factor * period; way += step)
            {
                var (position, radius, _) = path.EvaluatePathPoint((dash.Offset + timeOffset + k) * period + way);
                AddDot(position * toPixels, radius * unit);
            }
    }

    private static void AddDot(Vector2 center, float radius)
    {
        var reach = radius + 1;
        Dots.AddQuad(Corner(-reach, -reach), Corner(-reach, reach), Corner(reach, reach), Corner(reach, -reach));

        Vertex Corner(float x, float y) => new(new Vector3(center.X + x, center.Y + y, 0), new Color32(255, 255, 255), new Vector3(x, y, radius), default);
    }
}
