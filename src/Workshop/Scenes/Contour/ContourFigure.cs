using System.Numerics;
using Game;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Painting;

namespace Workshop;

/// <summary>A drawing of the game with a part of the older drawing engine on each paper that can be painted.</summary>
public static class ContourFigure
{
    /// <summary>The part's name below the object of each drawn part.</summary>
    private const string Canvas = "canvas";

    /// <param name="drawing">Below the folder of all drawings.</param>
    public static SceneObject Build(string drawing, string name, Transform parent)
    {
        var picture = Resources.Load<VectorPicture>("Art/" + drawing) ?? throw new ArgumentException($"There is no drawing '{drawing}'.");
        using var hold = Scenes.HoldWakes();
        var figure = picture.Build(name, parent, (drawn, part) =>
        {
            if (Resources.Load<PaintableTemplate>($"Art/{drawing}/{drawn.Name}") is not { } template) return;
            var canvas = AddCanvas(part.Transform, template);
            foreach (var layer in part.Transform.Children)
                if (layer.Object.Name != Canvas) layer.Object.AddComponent<ContourLayer>().Part = canvas;
        });
        // It moves as it does in the game.
        var style = figure.AddComponent<MotionStyle>();
        (style.Size, style.OwnClips) = (picture.Sheet.Height, "Animation/" + Path.GetFileName(drawing));
        figure.AddComponent<FigureSounds>();
        figure.AddComponent<Animator>().Controller = Resources.Load<AnimatorController>("Animation/controllers/item");
        return figure;
    }

    private static ContourDrawable AddCanvas(Transform part, PaintableTemplate template)
    {
        var canvas = new SceneObject(Canvas, part);
        // Between the paper and the lines, which are one unit apart.
        canvas.Transform.LocalPosition = part.Find(ContourLayer.Paper)!.LocalPosition - new Vector3(0, 0, 0.5f);
        var record = TemplateRecords.Make(template, new Material(Shader.Find("Contour/DrawingZone")));
        canvas.AddComponent<MeshFilter>().SharedMesh = record.DstMesh;
        canvas.AddComponent<MeshRenderer>().SharedMaterial = record.DstMat;
        var drawable = canvas.AddComponent<ContourDrawable>();
        drawable.deriv_info = record;
        // The drawing has a paper of its own.
        drawable.FillingAlphaMax = 0;
        return drawable;
    }
}
