namespace Game;

/// <summary>
/// Moves a page aside for the list that lies below it. In an upright window the page moves up, and the list down. Where there is
/// no room for both, the names stand one below the other on a strip that comes from the window's side and lies over the page's
/// edge. All change sides in languages that are read from the right.
/// </summary>
public sealed class SlidingList : Behaviour
{
    /// <summary>As long as the list is open, less air at the window's edges is enough.</summary>
    private const float Air = 20;

    private static readonly Ways
        Beside = new(new(1110, 664), new(-266, 0), default, new(264, 0), new(248, -2)),
        Below = new(new(600, 1160), new(0, 248), default, new(0, -315), new(0, 248)),
        Strip = new(new(760, 664), new(-88, 0), new(700, 0), new(281, -12), new(76, 4));

    /// <summary>0 while the list is hidden, 1 when it lies beside the page.</summary>
    public float share;

    public Transform page = null!, list = null!, close = null!;

    private Ways ways = null!;
    private float shownShare, openScale;
    private Vector3 pagePlace, listPlace, closePlace;

    protected override void Start()
    {
        var aspect = Camera.Main!.Aspect;
        var frame = PanelFrame.Of(GetComponentInParent<MenuRoot>()!.size).Size / WindowLayout.Pixel;
        var seen = Vector2.Max(frame, new Vector2(frame.Y * aspect, frame.X / aspect));
        ways = new[] { Beside, Below, Strip }.MaxBy(ScaleOf)!;
        openScale = ScaleOf(ways);
        if (ways == Below) MakeLower();
        if (ways == Strip) MakeNarrow();
        (pagePlace, listPlace, closePlace) = (page.LocalPosition, list.LocalPosition, close.LocalPosition);
        list.Object.SetActive(false);

        float ScaleOf(Ways both) => MathF.Min(1, MathF.Min(seen.X / (both.Size.X + 2 * Air), seen.Y / (both.Size.Y + 2 * Air)));
    }

    /// <summary>With less air between the names, the page keeps its size in most windows. It covers another edge of the list now.</summary>
    private void MakeLower()
    {
        const float height = 530, rowHeight = 50f / 65;
        var shift = new Vector2(-20, -14) * WindowLayout.Pixel;
        list.Find("Paper")!.GetComponent<RectTransform>()!.Height = height * WindowLayout.Pixel;
        foreach (var name in list.Object.GetComponentsInChildren<LanguageButton>(includeInactive: true))
        {
            name.GetComponent<MirroredPlace>()!.MoveBy(shift + new Vector2(0, name.Transform.LocalPosition.Y * (rowHeight - 1)));
            name.GetComponent<BoxCollider2D>()!.Size *= new Vector2(1, rowHeight);
        }
    }

    private void MakeNarrow()
    {
        // The cross hangs over the upper edge.
        const float width = 200, height = 636, above = 32, below = 24, nameWidth = 170, size = 19 * WindowLayout.Pixel;
        var paper = list.Find("Paper")!.GetComponent<RectTransform>()!;
        paper.Size = paper.GetComponent<BoxCollider2D>()!.Size = new Vector2(width, height) * WindowLayout.Pixel;
        var names = list.Object.GetComponentsInChildren<LanguageButton>(includeInactive: true).ToList();
        var step = (height - above - below) / names.Count * WindowLayout.Pixel;
        var middle = paper.Transform.LocalPosition.Y - (above - below) / 2 * WindowLayout.Pixel;
        foreach (var (name, i) in names.Select((n, i) => (n, i)))
        {
            var place = name.GetComponent<MirroredPlace>()!;
            var y = middle + ((names.Count - 1) / 2f - i) * step;
            place.MoveBy(new Vector2(place.WayToMiddle, y - name.Transform.LocalPosition.Y));
            name.GetComponent<BoxCollider2D>()!.Size = new Vector2(nameWidth * WindowLayout.Pixel, step);
            var text = name.Object.GetComponentInChildren<PanelText>(includeInactive: true)!;
            text.size = text.GetComponent<Label>()!.FontSize = size;
        }
        list.GetComponent<LanguageSwitcher>()!.activeLanguageBox.GetComponent<RectTransform>()!.Size = new Vector2(nameWidth * WindowLayout.Pixel, step);
        // Before the page, but behind the cross.
        list.SiblingIndex = page.SiblingIndex;
        list.LocalPosition += new Vector3(0, 0, 2 * PanelKit.ButtonDepth);
        close.LocalPosition += new Vector3(0, 0, 3 * PanelKit.ButtonDepth);
    }

    protected override void LateUpdate()
    {
        var side = Localisation.IsRightToLeft ? -1 : 1;
        if (share * side == shownShare) return;
        shownShare = share * side;
        // Nothing in a hidden list can be pressed.
        list.Object.SetActive(share > 0);
        Place(page, pagePlace, default, ways.Page);
        Place(list, listPlace, ways.HiddenList, ways.List);
        Place(close, closePlace, default, ways.Close);
        var scale = 1 + share * (openScale - 1);
        page.Parent!.LocalScale = new Vector3(scale, scale, 1);

        void Place(Transform part, Vector3 rest, Vector2 hidden, Vector2 open)
        {
            var way = Vector2.Lerp(hidden, open, share) * WindowLayout.Pixel;
            part.LocalPosition = rest + new Vector3(way.X * side, way.Y, 0);
        }
    }

    /// <summary>In pixels of <see cref="WindowLayout"/>, from where a part was built.</summary>
    /// <param name="Size">Of both together.</param>
    private sealed record Ways(Vector2 Size, Vector2 Page, Vector2 HiddenList, Vector2 List, Vector2 Close);
}
