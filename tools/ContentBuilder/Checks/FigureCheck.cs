using Game;

namespace Vuro.ContentBuilder.Checks;

/// <summary>What the program asks of every animal's drawing: where it stands, and a face that rides on a painted part.</summary>
public sealed class FigureCheck : ContentCheck
{
    private const string Mouth = "mouth-happy";

    public override bool Takes(SourceFile file) => file.IsDrawing && file.Path == $"art/{file.Name}/{file.Name}.svg";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var root = file.Drawing.Root;
        Demand(root.Pivot != null, "the svg element needs a data-pivot: the point on which the animal stands", root.Line);
        var groups = root.AllGroups.ToList();
        var face = groups.Find(g => g.Name == LessonNames.Face);
        Demand(face != null, $"an animal needs a group \"{LessonNames.Face}\" with its eyes and its mouth", root.Line);
        Demand(face!.Groups.Any(g => g.Name == Mouth), $"{face.Name}: there is no group \"{Mouth}\" in it", face.Line);
        var carrier = groups.Find(g => face.Notes.TryGetValue("on", out var name) ? g.Name == name : g.Groups.Contains(face));
        Demand(carrier?.Notes.ContainsKey("step") == true, $"{face.Name}: its data-on must name the part on which it lies, one with a data-step", face.Line);
    }
}
