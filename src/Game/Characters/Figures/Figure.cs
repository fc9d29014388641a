namespace Game;

/// <summary>
/// An animal or an item as it was drawn: an object for each part, at the point about which it turns, so that clips can move
/// it. It stands on its origin.
/// </summary>
public sealed class Figure : Component
{
    private static Material? paper;

    /// <summary>The sheet on which it was drawn, around the figure's origin.</summary>
    [Stored] public Rect Sheet { get; private set; }

    /// <summary>The papers that each step of the lesson paints.</summary>
    public ILookup<int, Transform> Steps => Object.GetComponentsInChildren<FigurePart>(includeInactive: true)
        .Where(p => p.Step > 0).ToLookup(p => p.Step, p => p.Transform.Find("paper")!);

    /// <summary>The child has painted something, but not ended all steps yet.</summary>
    public bool IsHalfDone
    {
        get
        {
            var steps = Steps.Select(step => step.Select(paper => paper.Object.GetComponent<PaintableObject>()!).ToList()).ToList();
            return steps.Exists(step => step.Exists(IsPainted)) && !steps.TrueForAll(IsDone);
        }
    }

    /// <param name="drawing">Below the folder of all drawings: "hamster/hamster-carrot".</param>
    public static Figure Build(string drawing, Transform? parent = null)
    {
        var picture = Resources.Load<VectorPicture>("Art/" + drawing) ?? throw new ArgumentException($"There is no drawing '{drawing}'.");
        using var hold = Scenes.HoldWakes();
        var name = Path.GetFileName(drawing);
        var root = picture.Build(name, parent, (drawn, part) => AddPart(drawn, part, drawing));
        var style = root.AddComponent<MotionStyle>();
        style.Size = picture.Sheet.YMax;
        style.OwnClips = "Animation/" + name;
        if (Resources.Load<FigureStyle>(style.OwnClips + "/style") is { } own) (style.Strength, style.Tempo, style.Parts) = (own.Strength, own.Tempo, own.Parts);
        var figure = root.AddComponent<Figure>();
        figure.Sheet = picture.Sheet;
        return figure;
    }

    /// <summary>The child has ended a step, in which some parts may have stayed white.</summary>
    public static bool IsDone(IReadOnlyCollection<PaintableObject> step) =>
        step.Any(IsPainted) && step.All(part => part.Sketch is not { IsUnfinished: true });

    private static bool IsPainted(PaintableObject part) => part.Sketch is { IsPainted: true };

    private static void AddPart(VectorPart drawn, SceneObject target, string drawing)
    {
        if (drawn.Layers.FirstOrDefault(l => l.Name == "paper") is not { } paper) return;
        var part = target.AddComponent<FigurePart>();
        part.Touch = drawn.Notes.GetValueOrDefault("touch", "");
        part.Step = int.TryParse(drawn.Notes.GetValueOrDefault("step"), out var step) ? step : 0;
        if (Resources.Load<PaintableTemplate>($"Art/{drawing}/{drawn.Name}") is { } template) LetPaint(target, template);
        var edge = paper.Shapes.SelectMany(s => s.Edges).MaxBy(e => e.Points.Length)!;
        part.Outline = [.. edge.Points.Select(p => p - drawn.Pivot)];
        if (part.Touch != "") target.AddComponent<PolygonCollider2D>().Points = part.Outline;
    }

    /// <summary>A part that can be painted is white paper below its drawn lines.</summary>
    private static void LetPaint(SceneObject part, PaintableTemplate template)
    {
        var sheet = part.Transform.Find("paper")!.Object;
        // Where a child leaves it white, what lies behind it must not show through.
        var back = sheet.Copy(part.Transform);
        back.Name = "back";
        back.Transform.LocalPosition += new Vector3(0, 0, 0.5f);
        var paintable = sheet.AddComponent<PaintableObject>();
        paintable.Template = template;
        paintable.TemplateMaterialOverride = Paper;
        foreach (var lines in part.Transform.Children.Where(c => c.Object.Name is "back" or "outline" or "ink"))
        {
            var ink = lines.Object.AddComponent<InkLines>();
            (ink.Paper, ink.IsBack) = (paintable, lines == back.Transform);
        }
    }

    private static Material Paper
    {
        get
        {
            if (paper is { IsAlive: true }) return paper;
            paper = new Material(PaintableTemplate.TemplateMaterial) { Name = "Paper" };
            paper.SetColor("_ContourColor", Color.Clear);
            return paper;
        }
    }
}
