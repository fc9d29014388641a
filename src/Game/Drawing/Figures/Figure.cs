using System.Numerics;
using Vuro.Engine;

namespace Game;

/// <summary>
/// An animal or an item as it was drawn: an object for each part, at the point about which it turns, so that clips can move
/// it. It stands on its origin.
/// </summary>
public sealed class Figure : Component
{
    /// <param name="drawing">Below the folder of all drawings: "hamster/hamster-carrot".</param>
    public static Figure Build(string drawing, Transform? parent = null)
    {
        var picture = Resources.Load<VectorPicture>("Art/" + drawing) ?? throw new ArgumentException($"There is no drawing '{drawing}'.");
        using var hold = Scenes.HoldWakes();
        var name = Path.GetFileName(drawing);
        var root = picture.Build(name, parent, AddPart);
        var style = root.AddComponent<MotionStyle>();
        style.Size = picture.Sheet.YMax;
        style.OwnClips = "Animation/" + name;
        return root.AddComponent<Figure>();
    }

    /// <summary>
    /// Switches on one of the faces that exclude each other, and the others off: "eyes-closed" takes the place of "eyes-open".
    /// </summary>
    public void ShowFace(string name)
    {
        var shown = Transform.FindBelow(name) ?? throw new ArgumentException($"{Object.Name} has no '{name}'.");
        var kind = name[..(name.IndexOf('-') + 1)];
        foreach (var face in shown.Parent!.Children)
            if (face.Object.Name.StartsWith(kind))
                face.Object.SetActive(face == shown);
    }

    private static void AddPart(VectorPart drawn, SceneObject target)
    {
        if (drawn.Layers.FirstOrDefault(l => l.Name == "paper") is not { } paper) return;
        var part = target.AddComponent<FigurePart>();
        part.Touch = drawn.Notes.GetValueOrDefault("touch", "");
        part.Step = int.TryParse(drawn.Notes.GetValueOrDefault("step"), out var step) ? step : 0;
        if (part.Touch == "") return;
        var edge = paper.Shapes.SelectMany(s => s.Edges).MaxBy(e => e.Points.Length)!;
        target.AddComponent<PolygonCollider2D>().Points = [.. edge.Points.Select(p => p - drawn.Pivot)];
    }
}
