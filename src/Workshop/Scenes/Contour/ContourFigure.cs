using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Painting;

namespace Workshop;

/// <summary>A drawing of the game whose papers are parts of the older drawing engine, below the drawn lines.</summary>
public static class ContourFigure
{
    /// <param name="drawing">Below the folder of all drawings.</param>
    public static SceneObject Build(string drawing, string name, Transform parent)
    {
        var picture = Resources.Load<VectorPicture>("Art/" + drawing) ?? throw new ArgumentException($"There is no drawing '{drawing}'.");
        return picture.Build(name, parent, (drawn, part) =>
        {
            if (Resources.Load<PaintableTemplate>($"Art/{drawing}/{drawn.Name}") is not { } template) return;
            var paper = part.Transform.Find("paper")!.Object;
            var record = TemplateRecords.Make(template, new Material(Shader.Find("Contour/DrawingZone")));
            paper.GetComponent<MeshFilter>()!.SharedMesh = record.DstMesh;
            paper.GetComponent<MeshRenderer>()!.SharedMaterial = record.DstMat;
            var drawable = paper.AddComponent<ContourDrawable>();
            drawable.deriv_info = record;
            foreach (var layer in part.Transform.Children)
                if (layer.Object != paper) layer.Object.AddComponent<ContourLines>().Part = drawable;
        });
    }
}
