using Vuro.Drawing.CameraManagement;

namespace Game;

/// <summary>Moves a view in which something painted would lie under a button, as little as possible.</summary>
public sealed class ClearView : Component
{
    /// <summary>Of a button, with some air around it.</summary>
    private const float Radius = 61 * WindowLayout.Pixel;

    /// <summary>More air around what is to be painted: who scribbles over its edge must not begin on a button.</summary>
    private const float RoomForFingers = 22 * WindowLayout.Pixel;

    private const float LargestShift = 0.88f, ShiftStep = 0.08f, LargestGrowth = 1.8f, GrowthStep = 0.05f;

    /// <summary>Growing makes everything smaller, so it counts for more.</summary>
    private const float PriceOfGrowth = 1.2f;

    /// <summary>Shifts are in half heights of the view.</summary>
    private static readonly (float Growth, Vector2 Shift)[] Ways = [.. AllWays().OrderBy(w => (w.Growth - 1) * PriceOfGrowth + w.Shift.Length())];

    private Camera uiCamera = null!;
    private Vector2[] buttons = [];

    /// <summary>Takes the places at which the buttons are now: later they come and go.</summary>
    public void SetUp(Camera camera, params Component[] shown)
    {
        uiCamera = camera;
        buttons = Array.ConvertAll(shown, b => (b.Transform.Position - camera.Transform.Position).AsVector2() / camera.OrthographicSize);
    }

    /// <param name="targets">What the view is to show.</param>
    /// <param name="seen">The box around it.</param>
    /// <param name="free">Where it has to stay, from -1 to 1 in both directions.</param>
    public CameraState Find(List<SceneObject> targets, Bounds seen, Rect free, CameraState view)
    {
        var papers = Papers(targets);
        foreach (var (growth, shift) in Ways)
        {
            var size = view.Size * growth;
            var middle = view.Position.AsVector2() + shift * size;
            var isAsAsked = growth == 1 && shift == default;
            if ((isAsAsked || IsInside(middle, size)) && !Array.Exists(buttons, b => papers.Exists(p => p.Touches(middle + b * size, size / uiCamera.OrthographicSize))))
                return new CameraState(new Vector3(middle, view.Position.Z), size);
        }
        return view;

        bool IsInside(Vector2 middle, float size)
        {
            var half = new Vector2(size * uiCamera.Aspect, size);
            var (least, most) = ((seen.Min.AsVector2() - middle) / half, (seen.Max.AsVector2() - middle) / half);
            return least.X >= free.XMin && least.Y >= free.YMin && most.X <= free.XMax && most.Y <= free.YMax;
        }
    }

    private static IEnumerable<(float Growth, Vector2 Shift)> AllWays()
    {
        const int shifts = (int)(LargestShift / ShiftStep), growths = (int)((LargestGrowth - 1) / GrowthStep);
        for (var growth = 0; growth <= growths; growth++)
            for (var x = -shifts; x <= shifts; x++)
                for (var y = -shifts; y <= shifts; y++)
                    yield return (1 + growth * GrowthStep, new Vector2(x, y) * ShiftStep);
    }

    /// <summary>All that is there, and what is about to be painted.</summary>
    private static List<Paper> Papers(List<SceneObject> targets)
    {
        var figures = targets.Select(t => t.GetComponentInParent<Figure>()).OfType<Figure>().Distinct().ToList();
        var (papers, ink) = (new List<Paper>(), figures.Select(f => f.Transform.FindBelow("face")).ToList());
        foreach (var part in figures.SelectMany(f => f.Object.GetComponentsInChildren<FigurePart>()).Where(p => p.Step > 0))
        {
            var paper = part.Transform.Find("paper")!.Object;
            if (!paper.IsActive && !targets.Exists(t => paper.Transform.IsChildOf(t.Transform))) continue;
            papers.Add(new Paper(part.OutlineInWorld, paper.IsActive ? Radius : Radius + RoomForFingers));
            ink.Add(part.Transform.Find("ink"));
        }
        // Whiskers and hairs reach beyond the paper.
        papers.AddRange(ink.OfType<Transform>().SelectMany(t => t.Object.GetComponentsInChildren<Renderer>()).Select(r => r.Bounds)
            .Select(b => new Paper([b.Min.AsVector2(), new(b.Min.X, b.Max.Y), b.Max.AsVector2(), new(b.Max.X, b.Min.Y)], Radius)));
        return papers;
    }

    /// <param name="Radius">Around a button; none of this may lie there.</param>
    private sealed record Paper(Vector2[] Edge, float Radius)
    {
        private readonly Rect box = Rect.FromMinMax(Edge.Min(p => p.X), Edge.Min(p => p.Y), Edge.Max(p => p.X), Edge.Max(p => p.Y));

        public bool Touches(Vector2 button, float scale)
        {
            var radius = Radius * scale;
            return button.X > box.XMin - radius && button.X < box.XMax + radius && button.Y > box.YMin - radius && button.Y < box.YMax + radius &&
                (PolygonCollider2D.Contains(Edge, button) || PolygonCollider2D.Distance(Edge, button) < radius);
        }
    }
}
