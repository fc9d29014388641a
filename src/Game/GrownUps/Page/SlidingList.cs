namespace Game;

/// <summary>Moves a page aside for the list that lies below it. Both change sides in languages that are read from the right.</summary>
public sealed class SlidingList : Behaviour
{
    private static readonly Vector2 PageWay = new Vector2(-262, 0) * WindowLayout.Pixel, ListWay = new Vector2(268, 0) * WindowLayout.Pixel,
        CloseWay = new Vector2(246, -16) * WindowLayout.Pixel;

    /// <summary>0 while the list is hidden, 1 when it lies beside the page.</summary>
    public float share;

    public Transform page = null!, list = null!, close = null!;

    private float shownShare;
    private Vector3 pagePlace, listPlace, closePlace;

    protected override void Start()
    {
        (pagePlace, listPlace, closePlace) = (page.LocalPosition, list.LocalPosition, close.LocalPosition);
        list.Object.SetActive(false);
    }

    protected override void LateUpdate()
    {
        var way = Localisation.IsRightToLeft ? -share : share;
        if (way == shownShare) return;
        shownShare = way;
        // Nothing in a hidden list can be pressed.
        list.Object.SetActive(share > 0);
        Place(page, pagePlace, PageWay);
        Place(list, listPlace, ListWay);
        Place(close, closePlace, CloseWay);

        void Place(Transform part, Vector3 rest, Vector2 whole) => part.LocalPosition = rest + new Vector3(whole.X * way, whole.Y * share, 0);
    }
}
