using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.LegacyInput;

namespace Workshop;

/// <summary>Two copies of a figure that are painted together: each repeats every stamp that is set on the other.</summary>
public sealed class ContourTwins : Behaviour
{
    private readonly Dictionary<ContourDrawable, ContourDrawable> twins = [];

    public IEnumerable<ContourDrawable> Parts => twins.Keys;

    public void Pair(SceneObject one, SceneObject other)
    {
        foreach (var (a, b) in one.GetComponentsInChildren<ContourDrawable>().Zip(other.GetComponentsInChildren<ContourDrawable>()))
        {
            (twins[a], twins[b]) = (b, a);
            b.deriv_info!.SrcPath += "-twin";
        }
    }

    protected override void OnEnable()
    {
        ContourDrawable.OnPainterDraw += Repeat;
        ContourDrawable.OnPainterErase += RepeatErasing;
    }

    protected override void OnDisable()
    {
        ContourDrawable.OnPainterDraw -= Repeat;
        ContourDrawable.OnPainterErase -= RepeatErasing;
    }

    protected override void Update()
    {
        // One stroke goes over several of them.
        foreach (var part in Parts) part.IgnoreContourRadius = true;
        // What was repeated is measured, and so kept, once the stroke is over.
        if (!InputMT.GetMouseButtonUp(0) && !InputMT.GetMouseButtonUp(1)) return;
        foreach (var part in Parts)
            if (part.DrawingEnabled) part.MySave();
    }

    private void Repeat(object? part, PainterDrawEventArgs stamp) =>
        OnTwin(part, twin => twin.MyDraw(stamp.x, stamp.y, stamp.brushColor, stamp.brushId));

    private void RepeatErasing(object? part, PainterDrawEventArgs stamp) =>
        OnTwin(part, twin => twin.MyDrawEraser(stamp.x, stamp.y, stamp.brushId));

    private void OnTwin(object? part, Action<ContourDrawable> repeat)
    {
        if (part is not ContourDrawable painted || !twins.TryGetValue(painted, out var twin) || !twin.DrawingEnabled) return;
        // A repeated stamp chooses its tool for all parts.
        var settings = ContourAnalyzisSettings.Instance!;
        var (color, isEraser) = (settings.MarkerColor, settings.MarkerIsEraser);
        repeat(twin);
        (settings.MarkerColor, settings.MarkerIsEraser) = (color, isEraser);
    }
}
