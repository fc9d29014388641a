namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>
/// Where the row of apps stands: how they grow into it, which one is in the middle, and which banner shows. It knows numbers
/// only. Offsets count in apps; with a positive one the view stands to the right of the app in the middle.
/// </summary>
internal sealed partial class GalleryScroll(BannerGalleryOptions options)
{
    private readonly List<GalleryPlace> items = [];
    private double now;
    private double? zerothItemTime, firstItemTime, secondItemTime;
    private int totalProgress;
    private float totalSize;

    private int scrollBannerSourceIndex = -1, scrollBannerTargetIndex = -1;
    private float scrollBannerTime;

    /// <summary>The app in the middle; -1 until there is one.</summary>
    public int Index { get; private set; } = -1;

    /// <summary>The row has begun to grow around the app in the middle.</summary>
    public bool HasPlaces => Index >= 0 && totalSize > 0;

    public float Offset { get; private set; }

    /// <summary>How much the app in the middle shines.</summary>
    public float Glow { get; private set; }

    public IReadOnlyList<GalleryPlace> Items => items;

    public void Clear()
    {
        items.Clear();
        (zerothItemTime, firstItemTime, secondItemTime) = (null, null, null);
        (totalProgress, totalSize, Offset, Glow, scrollBannerTime) = (0, 0, 0, 0, 0);
        Index = scrollBannerSourceIndex = scrollBannerTargetIndex = -1;
        (movement, mayBeTap, isSwipeScrolling, forceBannerSynchronization) = (null, false, false, false);
        PostponeTriggers();
    }

    public void Add(GalleryPlace item) => items.Add(item);

    /// <summary>Lets apps that have arrived grow into the row; the others take no room.</summary>
    public void Grow(float delta)
    {
        now += delta;
        if (zerothItemTime != null && totalProgress == items.Count) return;
        var ready = 0;
        (totalProgress, totalSize) = (0, 0);
        foreach (var item in items)
        {
            if (!item.IsReady) continue;
            ready++;
            item.Progress = Advance(item.Progress, delta, options.ItemAppearanceDuration);
            item.Scale = options.AppearanceCurve.Evaluate(item.Progress);
            item.Position = totalSize;
            totalSize += item.Scale;
            if (item.Progress >= 1) totalProgress++;
        }
        zerothItemTime ??= now;
        if (ready > 0) firstItemTime ??= now;
        if (ready > 1) secondItemTime ??= now;
    }

    /// <summary>How far a control has grown that waits for so many apps, 0 to 1.</summary>
    public float Appearance(int itemCount)
    {
        if (options.ElementAppearanceDuration <= 0) return 1;
        var since = itemCount <= 0 ? zerothItemTime : itemCount == 1 ? firstItemTime : secondItemTime;
        return since is { } start ? options.AppearanceCurve.Evaluate(Numbers.Clamp01((float)(now - start) / options.ElementAppearanceDuration)) : 0;
    }

    /// <summary>Puts an app into the middle, once there is any.</summary>
    /// <param name="wanted">The one to start with, if it has come; -1 for none.</param>
    public void ChooseStart(int wanted)
    {
        if (Index >= 0) return;
        if (wanted < 0 || !items[wanted].IsReady)
        {
            int[] ready = [.. Enumerable.Range(0, items.Count).Where(i => items[i].IsReady)];
            if (ready.Length == 0) return;
            wanted = ready[options.UseInfiniteScroll ? 0 : ready.Length / 2];
        }
        Index = scrollBannerSourceIndex = scrollBannerTargetIndex = wanted;
        scrollBannerTime = 1;
    }

    /// <summary>An app's cell in a row that is drawn around the middle of a rectangle; where the row is endless, the nearest one.</summary>
    /// <param name="unit">The width of a full-grown app.</param>
    public Rect CellOf(GalleryPlace item, Rect row, float unit)
    {
        var cell = new Rect(row.Center.X + unit * (item.Position - ViewPosition), row.Center.Y - row.Height * item.Scale / 2, unit * item.Scale, row.Height * item.Scale);
        var (away, length) = (cell.Center.X - row.Center.X, unit * totalSize);
        if (options.UseInfiniteScroll && MathF.Abs(away) >= length / 2 + 0.5f) cell.X -= MathF.Round(away / length) * length;
        return cell;
    }

    /// <summary>The page on which an app's banner lies, as large as the screen; none for a banner that does not show.</summary>
    public Rect? PageOf(int index, Rect screen)
    {
        if (options.SynchronizeBannersToIcons || forceBannerSynchronization) return CellOf(items[index], screen, screen.Width);
        if (scrollBannerSourceIndex < 0 || scrollBannerTargetIndex < 0) return null;
        if (scrollBannerSourceIndex == scrollBannerTargetIndex) return index == scrollBannerTargetIndex ? screen : null;
        var way = DirectionBetween(scrollBannerSourceIndex, scrollBannerTargetIndex);
        var share = options.ScrollCurve.Evaluate(scrollBannerTime);
        if (index == scrollBannerSourceIndex) screen.X -= screen.Width * way * share;
        else if (index == scrollBannerTargetIndex) screen.X += screen.Width * way * (1 - share);
        else return null;
        return screen;
    }

    private float ViewPosition => items[Index].Center + (options.UseInfiniteScroll ? Offset % totalSize : Clamp(Index, Offset));

    /// <summary>-1 to the left, 1 to the right; in an endless row the shorter way.</summary>
    private int DirectionBetween(int from, int to)
    {
        var direct = to - from;
        if (!options.UseInfiniteScroll) return Math.Sign(direct);
        var (back, forth) = (Math.Abs(direct - items.Count), Math.Abs(direct + items.Count));
        if (back < forth) return back < Math.Abs(direct) ? -1 : Math.Sign(direct);
        return forth < Math.Abs(direct) ? 1 : Math.Sign(direct);
    }

    private static float Advance(float share, float delta, float duration) => duration > 0 ? Numbers.Clamp01(share + delta / duration) : 1;
}

/// <summary>An app's place in the row, in widths of a full-grown one.</summary>
internal class GalleryPlace
{
    /// <summary>0 to 1.</summary>
    public float Progress;

    /// <summary>Its width, and where its left edge is.</summary>
    public float Scale, Position;

    public float Center => Position + Scale / 2;

    /// <summary>Its icon and its banner are there.</summary>
    public virtual bool IsReady => true;
}
