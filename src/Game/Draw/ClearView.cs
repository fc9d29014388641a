using Vuro.Drawing.CameraManagement;

namespace Game;

/// <summary>
/// A child paints its animal, not a part: the view shows all of the picture that is there already, as long as what is to be painted
/// stays large enough for a small hand. Nothing of it lies under a button or behind the animal that watches.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>Of a button, with some air around it.</summary>
    private const float Radius = 61 * WindowLayout.Pixel;

    /// <summary>More air around what is to be painted: who scribbles over its edge must not begin on a button.</summary>
    private const float RoomForFingers = 22 * WindowLayout.Pixel;

    /// <summary>Of the window's shorter side: between the picture and the edge, for what just touches it looks cut off, and for the smallest thing to be painted.</summary>
    private const float RoomAround = 0.025f, LeastSize = 0.06f;

    private const float LargestShift = 0.88f, ShiftStep = 0.08f, LargestGrowth = 1.8f, GrowthStep = 0.05f;

    /// <summary>Growing makes everything smaller, so it counts for more.</summary>
    private const float PriceOfGrowth = 1.2f;

    /// <summary>The smallest change first. Shifts are in half heights of the view.</summary>
    private static readonly (float Growth, Vector2 Shift)[] Ways = [.. AllWays().OrderBy(w => (w.Growth - 1) * PriceOfGrowth + w.Shift.Length())];

    private static readonly int[] Sides = [-1, 0, 1];

    private Camera uiCamera = null!;
    private Vector2[] buttons = [], portrait = [];

    public bool IsWatched { get; set; }

    /// <summary>Takes the places at which the buttons are now: later they come and go.</summary>
    /// <param name="watcher">Where an animal watches while one of its items is painted.</param>
    public void SetUp(Camera camera, RectTransform watcher, params Component[] shown)
    {
        uiCamera = camera;
        buttons = Array.ConvertAll(shown, b => OnScreen(b.Transform.Position));
        // It counts as nine buttons side by side.
        var reach = watcher.Size / 2 - new Vector2(Radius);
        portrait = [.. from x in Sides from y in Sides select OnScreen(watcher.Transform.TransformPoint(new Vector3(reach * new Vector2(x, y), 0)))];

        Vector2 OnScreen(Vector3 place) => (place - camera.Transform.Position).AsVector2() / camera.OrthographicSize;
    }

    /// <param name="targets">What the view is to show.</param>
    /// <param name="seen">The box around it.</param>
    /// <param name="free">Where it has to stay, from -1 to 1 in both directions.</param>
    public CameraState Find(List<SceneObject> targets, Bounds seen, Rect free, CameraState view)
    {
        var (papers, what) = (Papers(targets), seen.ToRect());
        Vector2[] covers = IsWatched ? [.. buttons, .. portrait] : buttons;
        // From here on, places and lengths on the screen count in half heights of the view.
        var reach = new Vector2(uiCamera.Aspect, 1);
        var shorterSide = 2 * MathF.Min(reach.X, reach.Y);
        var air = new Vector2(RoomAround * shorterSide);
        var room = new Rect(reach * free.Min + air, reach * free.Size - 2 * air);
        var place = (what.Center - view.Position.AsVector2()) / view.Size;
        var smallest = papers.Where(p => p.IsToPaint).Select(p => MathF.Sqrt(p.Box.Width * p.Box.Height)).DefaultIfEmpty(float.PositiveInfinity).Min();
        var farthest = smallest / (LeastSize * shorterSide);
        return Show(papers.Aggregate(what, static (box, paper) => box.Around(paper.Box)), farthest) ?? Show(what, float.PositiveInfinity) ?? view;

        CameraState? Show(Rect whole, float farthest)
        {
            // A little more, or rounding would shut it out.
            var nearest = MathF.Max(view.Size, 1.001f * MathF.Max(whole.Width / room.Width, whole.Height / room.Height));
            foreach (var (growth, shift) in Ways)
            {
                var size = nearest * growth;
                var middle = whole.Center - (place + shift) * size;
                var (min, max) = ((whole.Min - middle) / size, (whole.Max - middle) / size);
                if (size > farthest || min.X < room.XMin || min.Y < room.YMin || max.X > room.XMax || max.Y > room.YMax) continue;
                if (!Array.Exists(covers, c => papers.Exists(p => p.Touches(middle + c * size, size / uiCamera.OrthographicSize))))
                    return new CameraState(new Vector3(middle, view.Position.Z), size);
            }
            return null;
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
        var papers = new List<Paper>();
        var ink = figures.Select(f => f.Transform.FindBelow("face")).OfType<Transform>().Where(f => f.Object.IsActive).ToList();
        foreach (var part in figures.SelectMany(f => f.Object.GetComponentsInChildren<FigurePart>()).Where(p => p.Step > 0))
        {
            var paper = part.Transform.Find("paper")!.Object;
            if (!paper.IsActive && !targets.Exists(t => paper.Transform.IsChildOf(t.Transform))) continue;
            papers.Add(new Paper(part.OutlineInWorld, IsToPaint: !paper.IsActive));
            ink.AddRange(part.Transform.Children.Where(c => c.Object.Name == "ink"));
        }
        // Whiskers and hairs reach beyond the paper.
        foreach (var renderer in ink.SelectMany(t => t.Object.GetComponentsInChildren<Renderer>()))
        {
            var (min, max) = (renderer.Bounds.Min.AsVector2(), renderer.Bounds.Max.AsVector2());
            papers.Add(new Paper([min, new(min.X, max.Y), max, new(max.X, min.Y)], IsToPaint: false));
        }
        return papers;
    }

    private sealed record Paper(Vector2[] Edge, bool IsToPaint)
    {
        public Rect Box { get; } = Rect.FromMinMax(Edge.Min(p => p.X), Edge.Min(p => p.Y), Edge.Max(p => p.X), Edge.Max(p => p.Y));

        /// <summary>Whether a button would lie on it, or too near.</summary>
        public bool Touches(Vector2 button, float scale)
        {
            var radius = (IsToPaint ? Radius + RoomForFingers : Radius) * scale;
            return button.X > Box.XMin - radius && button.X < Box.XMax + radius && button.Y > Box.YMin - radius && button.Y < Box.YMax + radius &&
                (PolygonCollider2D.Contains(Edge, button) || PolygonCollider2D.Distance(Edge, button) < radius);
        }
    }
}
