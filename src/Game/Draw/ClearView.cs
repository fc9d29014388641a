using Vuro.Drawing.CameraManagement;

namespace Game;

/// <summary>
/// Moves a view in which something painted would lie under a button, or behind the animal that watches, as little as possible.
/// It goes somewhat farther where that shows the whole picture, or at least the whole head.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>Of a button, with some air around it.</summary>
    private const float Radius = 61 * WindowLayout.Pixel;

    /// <summary>More air around what is to be painted: who scribbles over its edge must not begin on a button.</summary>
    private const float RoomForFingers = 22 * WindowLayout.Pixel;

    /// <summary>Between a whole head, or a whole picture, and the edge: what just touches it looks cut off.</summary>
    private const float RoomAround = 10 * WindowLayout.Pixel;

    private const float LargestShift = 0.88f, ShiftStep = 0.08f, LargestGrowth = 1.8f, GrowthStep = 0.05f;

    /// <summary>Growing makes everything smaller, so it counts for more.</summary>
    private const float PriceOfGrowth = 1.2f;

    /// <summary>The most that is given for a whole picture, and for a whole head: what is to be painted must stay large.</summary>
    private const float PriceOfPicture = 0.35f, PriceOfHead = 0.7f;

    /// <summary>Shifts are in half heights of the view.</summary>
    private static readonly (float Growth, Vector2 Shift, float Price)[] Ways = [.. AllWays().OrderBy(w => w.Price)];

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
        var (picture, head) = (Around(papers), Around(papers.Where(p => p.IsOfHead)));
        Vector2[] covers = IsWatched ? [.. buttons, .. portrait] : buttons;
        return Cheapest(PriceOfPicture, picture) ?? Cheapest(PriceOfHead, head) ?? Cheapest(float.PositiveInfinity, what) ?? view;

        CameraState? Cheapest(float most, Rect whole)
        {
            foreach (var (growth, shift, price) in Ways)
            {
                if (price > most) break;
                var size = view.Size * growth;
                var middle = view.Position.AsVector2() + shift * size;
                var half = new Vector2(size * uiCamera.Aspect, size);
                var room = new Rect(middle + half * free.Min, half * free.Size);
                // The view that was asked for shows what it is to show.
                if ((price > 0 || whole != what) && !Holds(room, whole, whole == what ? 0 : RoomAround * size / uiCamera.OrthographicSize)) continue;
                if (!Array.Exists(covers, c => papers.Exists(p => p.Touches(middle + c * size, size / uiCamera.OrthographicSize))))
                    return new CameraState(new Vector3(middle, view.Position.Z), size);
            }
            return null;
        }

        Rect Around(IEnumerable<Paper> papers) => papers.Aggregate(what, static (box, paper) => box.Around(paper.Box));

        static bool Holds(Rect room, Rect box, float air) =>
            box.XMin - air >= room.XMin && box.YMin - air >= room.YMin && box.XMax + air <= room.XMax && box.YMax + air <= room.YMax;
    }

    private static IEnumerable<(float Growth, Vector2 Shift, float Price)> AllWays()
    {
        const int shifts = (int)(LargestShift / ShiftStep), growths = (int)((LargestGrowth - 1) / GrowthStep);
        for (var growth = 0; growth <= growths; growth++)
            for (var x = -shifts; x <= shifts; x++)
                for (var y = -shifts; y <= shifts; y++)
                    yield return (1 + growth * GrowthStep, new Vector2(x, y) * ShiftStep, growth * GrowthStep * PriceOfGrowth + new Vector2(x, y).Length() * ShiftStep);
    }

    /// <summary>All that is there, and what is about to be painted.</summary>
    private static List<Paper> Papers(List<SceneObject> targets)
    {
        var figures = targets.Select(t => t.GetComponentInParent<Figure>()).OfType<Figure>().Distinct().ToList();
        var faces = figures.Select(f => f.Transform.FindBelow("face")).OfType<Transform>().Where(f => f.Object.IsActive).ToList();
        var (papers, ink) = (new List<Paper>(), faces.ToList());
        foreach (var part in figures.SelectMany(f => f.Object.GetComponentsInChildren<FigurePart>()).Where(p => p.Step > 0))
        {
            var paper = part.Transform.Find("paper")!.Object;
            if (!paper.IsActive && !targets.Exists(t => paper.Transform.IsChildOf(t.Transform))) continue;
            papers.Add(new Paper(part.OutlineInWorld, paper.IsActive ? Radius : Radius + RoomForFingers, IsOfHead(part)));
            ink.AddRange(part.Transform.Children.Where(c => c.Object.Name == "ink"));
        }
        // Whiskers and hairs reach beyond the paper.
        foreach (var renderer in ink.SelectMany(t => t.Object.GetComponentsInChildren<Renderer>()))
        {
            var (min, max) = (renderer.Bounds.Min.AsVector2(), renderer.Bounds.Max.AsVector2());
            papers.Add(new Paper([min, new(min.X, max.Y), max, new(max.X, min.Y)], Radius, IsOfHead(renderer)));
        }
        return papers;

        bool IsOfHead(Component part) => faces.Exists(face => part.Transform.IsChildOf(face.Parent!));
    }

    /// <param name="Radius">Around a button; none of this may lie there.</param>
    private sealed record Paper(Vector2[] Edge, float Radius, bool IsOfHead)
    {
        public Rect Box { get; } = Rect.FromMinMax(Edge.Min(p => p.X), Edge.Min(p => p.Y), Edge.Max(p => p.X), Edge.Max(p => p.Y));

        public bool Touches(Vector2 button, float scale)
        {
            var radius = Radius * scale;
            return button.X > Box.XMin - radius && button.X < Box.XMax + radius && button.Y > Box.YMin - radius && button.Y < Box.YMax + radius &&
                (PolygonCollider2D.Contains(Edge, button) || PolygonCollider2D.Distance(Edge, button) < radius);
        }
    }
}
