namespace Game;

/// <summary>
/// Moves a page aside for the list that lies below it. Both change sides in languages that are read from the right; in an upright
/// window the page moves up, and the list down.
/// </summary>
public sealed class SlidingList : Behaviour
{
    private static readonly Ways
        Beside = new(new(1110, 664), new(-262, 0), new(268, 0), new(256, -2)),
        Below = new(new(600, 1160), new(0, 248), new(0, -315), new(0, 248));

    /// <summary>0 while the list is hidden, 1 when it lies beside the page.</summary>
    public float share;

    public Transform page = null!, list = null!, close = null!;

    private Ways ways = null!;
    private float shownShare, openScale;
    private Vector3 pagePlace, listPlace, closePlace;

    protected override void Start()
    {
        (pagePlace, listPlace, closePlace) = (page.LocalPosition, list.LocalPosition, close.LocalPosition);
        list.Object.SetActive(false);
        var aspect = Camera.Main!.Aspect;
        ways = ScaleOf(Beside.Size) >= ScaleOf(Below.Size) ? Beside : Below;
        if (ways == Below) MakeLower();
        openScale = MathF.Min(1, ScaleOf(ways.Size) / ScaleOf(GetComponentInParent<MenuRoot>()!.size));

        float ScaleOf(Vector2 size) => PanelFrame.ScaleOf(size, aspect);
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

    protected override void LateUpdate()
    {
        var way = Localisation.IsRightToLeft ? -share : share;
        if (way == shownShare) return;
        shownShare = way;
        // Nothing in a hidden list can be pressed.
        list.Object.SetActive(share > 0);
        Place(page, pagePlace, ways.Page);
        Place(list, listPlace, ways.List);
        Place(close, closePlace, ways.Close);
        var scale = 1 + share * (openScale - 1);
        page.Parent!.LocalScale = new Vector3(scale, scale, 1);

        void Place(Transform part, Vector3 rest, Vector2 whole) =>
            part.LocalPosition = rest + new Vector3(whole.X * way, whole.Y * share, 0) * WindowLayout.Pixel;
    }

    /// <summary>In pixels of <see cref="WindowLayout"/>.</summary>
    /// <param name="Size">Of both together.</param>
    private sealed record Ways(Vector2 Size, Vector2 Page, Vector2 List, Vector2 Close);
}
