namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>
/// How the gallery looks and moves. Speeds and offsets count in apps, times in seconds, sizes in parts of the screen's short
/// side by its width over its height.
/// </summary>
public sealed class BannerGalleryOptions : SettingsAsset
{
    public bool UseIcons = true;

    /// <summary>One of the gallery's backdrops, to be put behind every icon.</summary>
    public string IconBackdropName = "";

    public bool UseIconBackLine = true, UseIconBackGlow = true, UseScrollArrows = true;
    public bool UseIconAnimation, UseBannerAnimation = true;

    /// <summary>The first app follows the last.</summary>
    public bool UseInfiniteScroll = true;

    /// <summary>Banners move along with the row of icons instead of one by one.</summary>
    public bool SynchronizeBannersToIcons;

    public bool StartLoadedItemsAtFullSize;

    /// <summary>The line under the icons shows only while there is less room than this below them, in parts of their height.</summary>
    public float BackLineMaxGap = 0.125f;

    public float BackGlowOpacityPower = 2;

    /// <summary>In parts of the screen's height.</summary>
    public float MaxBannerHeight = 0.75f;

    /// <summary>In pixels.</summary>
    public float ScrollDragThreshold = 5;

    public float SwipeSpeedSmoothing = 0.75f, SwipeSpeedLimit = 30, SwipeSpeedThreshold = 0.25f, SwipeDeceleration = 30, SwipeShiftThreshold = 0.25f;

    /// <summary>After so much rest the arrows move a little, and the gallery goes on by itself; below 0 never.</summary>
    public float ArrowsTriggerPeriod = 5, AutoMovePeriod = 7;

    /// <summary>Below 0 to the left, above to the right.</summary>
    public int AutoMoveDirection = 1;

    public float ElementAppearanceDuration = 0.5f, ItemAppearanceDuration = 0.5f, ScrollDuration = 0.5f;

    public Margins CloseButtonMargins = new(0.1f), ArrowMargins = new(0.1f), IconMargins = new(0.1f), BannerMargins = new(0.01f);

    public Curve CloseButtonScaleCurve = Curve.Constant(0.12f);
    public Curve ArrowsScaleCurve = Curve.Line(0.5f, 0.1f, 1, 0.12f);
    public Curve IconsScaleCurve = Curve.Line(0.8f, 0.25f, 1, 0.2f);

    /// <summary>The least height of the bands above and below the banner, in parts of the screen's height.</summary>
    public Curve PortraitOffsetCurve = Curve.Line(0.5f, 0.3f, 0.9f, 0);

    /// <summary>How fast a row at rest comes back to the middle of its app, by how far it is off.</summary>
    public Curve IconRelaxationCurve = Curve.Line(0, 0.75f, 1, 4);

    public Curve AppearanceCurve = Curve.EaseInOut(0, 0, 1, 1), ScrollCurve = Curve.EaseInOut(0, 0, 1, 1);
    public Curve AdAlertScaleCurve = Curve.Line(0.5f, 0.1f, 1, 0.12f);
}

/// <summary>What is left free at the edges of a cell, in parts of its width and height. Width and Height are those at the right and at the top.</summary>
public struct Margins(float x, float y, float width, float height)
{
    public float X = x, Y = y, Width = width, Height = height;

    public Margins(float all) : this(all, all, all, all) { }

    /// <summary>Those that lead from a cell to a place in it.</summary>
    public static Margins Between(Rect cell, Rect inner) => new(
        (inner.XMin - cell.XMin) / cell.Width, (inner.YMin - cell.YMin) / cell.Height, (cell.XMax - inner.XMax) / cell.Width, (cell.YMax - inner.YMax) / cell.Height);

    public readonly Rect Apply(Rect cell) => new(
        cell.X + X * cell.Width, cell.Y + Y * cell.Height, cell.Width * (1 - X - Width), cell.Height * (1 - Y - Height));
}
