namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>Where everything is, in pixels from the lower left corner of the camera's picture.</summary>
internal readonly record struct GalleryLayout
{
    public Rect Screen { get; private init; }
    public Rect CloseButton { get; private init; }

    /// <summary>The row of icons; without height where there is none.</summary>
    public Rect Icons { get; private init; }

    public Rect LeftArrow { get; private init; }
    public Rect RightArrow { get; private init; }

    /// <summary>From the screen to the banner's place on it.</summary>
    public Margins Banner { get; private init; }

    /// <summary>As high as it is wide.</summary>
    public Rect AdAlert { get; private init; }

    /// <param name="safe">Where nothing of the device covers the picture.</param>
    public static GalleryLayout For(BannerGalleryOptions options, Vector2 size, Rect safe, bool isSingleBanner)
    {
        var (width, height, aspect, side) = (size.X, size.Y, size.X / size.Y, MathF.Min(size.X, size.Y));
        var band = options.PortraitOffsetCurve.Evaluate(aspect) * height;

        var closeSide = side * options.CloseButtonScaleCurve.Evaluate(aspect);
        var close = new Rect(0, height - MathF.Max(closeSide, band), closeSide, closeSide);

        var iconHeight = options.UseIcons && !isSingleBanner ? side * options.IconsScaleCurve.Evaluate(aspect) : 0;
        // A whole number of icons fits on each side of the middle.
        if (iconHeight > 0) iconHeight = width / (2 * MathF.Max(MathF.Round(width / (2 * iconHeight)), 1));
        var icons = new Rect(0, MathF.Max(safe.YMin, band - iconHeight), width, iconHeight);

        var edge = MathF.Max(height - close.YMin, icons.YMax);
        var arrowWidth = options.UseScrollArrows && !isSingleBanner ? side * options.ArrowsScaleCurve.Evaluate(aspect) : 0;
        var left = new Rect(safe.XMin, edge, arrowWidth, height - 2 * edge);

        var bannerHeight = MathF.Min(safe.YMax - icons.YMax, options.MaxBannerHeight * height);
        var banner = Rect.FromMinMax(left.XMax, icons.YMax, safe.XMax - arrowWidth, icons.YMax + bannerHeight);
        banner.Y = MathF.Max(banner.Y, (height - bannerHeight) / 2);

        var alertSide = side * options.AdAlertScaleCurve.Evaluate(aspect);
        var screen = new Rect(0, 0, width, height);
        return new()
        {
            Screen = screen,
            CloseButton = close,
            Icons = icons,
            LeftArrow = left,
            RightArrow = left with { X = safe.XMax - arrowWidth },
            Banner = Margins.Between(screen, options.BannerMargins.Apply(banner)),
            AdAlert = new Rect(0, 0, alertSide, alertSide),
        };
    }
}
