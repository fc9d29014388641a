using Vuro.ToolKit.CrossPromotion.Runtime;
using Vuro.ToolKit.StandardMenus;

namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>An app in the gallery: copies of its icon and its banner, as soon as both have been downloaded.</summary>
internal sealed class BannerGalleryItem(AppBundleInfo bundleInfo, QuentaAppUILang language, string analyticsEvent, BannerGalleryOptions options, SceneObject? backdrop, Transform parent) : GalleryPlace
{
    private readonly string iconName = StringUtils.GetIconObjName(bundleInfo.AppTag, language), bannerName = StringUtils.GetBannerObjName(bundleInfo.AppTag, language);
    private readonly SceneObject container = new(bundleInfo.AppTag, parent) { Layer = parent.Object.Layer };
    private PromoIconOriginal? iconOriginal;
    private PromoBannerOriginal? bannerOriginal;
    private BannerGalleryCopy? icon, banner;
    private bool isBroken;

    public event Action? IconTouched, BannerTouched;

    /// <summary>With the copies of its icon and its banner.</summary>
    public event Action<SceneObject, SceneObject>? Initialized;

    /// <summary>The banner has come into the picture.</summary>
    public event Action? BannerShown;

    public AppBundleInfo BundleInfo => bundleInfo;

    /// <summary>Its templates are there, even if they are still being prepared.</summary>
    public bool IsLoaded => iconOriginal.IsAlive() && bannerOriginal.IsAlive();

    public override bool IsReady => banner != null || Initialize();

    /// <summary>Looks for what has been downloaded.</summary>
    /// <param name="mayJoin">Asked by the name of each.</param>
    public void Attach(Transform downloads, Predicate<string> mayJoin)
    {
        if (!iconOriginal.IsAlive() && downloads.Find(iconName) is { } icon && mayJoin(iconName)) iconOriginal = icon.GetComponent<PromoIconOriginal>();
        if (!bannerOriginal.IsAlive() && downloads.Find(bannerName) is { } banner && mayJoin(bannerName)) bannerOriginal = banner.GetComponent<PromoBannerOriginal>();
    }

    public void DisplayIcon(Rect screen, Rect cell) => icon?.Display(screen, cell, default);

    /// <param name="page">As large as the screen; null hides the banner.</param>
    public void DisplayBanner(Rect screen, Rect? page, Margins margins)
    {
        if (banner == null) return;
        var wasVisible = banner.IsVisible;
        // One screen above the upper edge nobody sees it.
        var box = page is { } shown ? margins.Apply(shown) : screen with { Y = 2 * screen.Height };
        banner.Display(screen, box, page == null ? default : new Vector2(0, screen.Center.Y - box.Center.Y));
        if (banner.IsVisible && !wasVisible) BannerShown.Raise();
    }

    /// <summary>As a finger would.</summary>
    public void PressBanner() => banner?.Root.GetComponentInChildren<OpenAppLinkButton>(includeInactive: true)?.TriggerTouch();

    public void Dispose() => EngineObject.Destroy(container);

    private bool Initialize()
    {
        if (isBroken || iconOriginal is not { IsAlive: true, IsReady: true } || bannerOriginal is not { IsAlive: true, IsReady: true }) return false;
        var (iconBox, bannerBox) = (MeasureIcon(iconOriginal), MeasureBanner(bannerOriginal));
        isBroken = MathF.Min(MathF.Min(iconBox.Size.X, iconBox.Size.Y), MathF.Min(bannerBox.Size.X, bannerBox.Size.Y)) <= 0;
        if (isBroken) return false;
        icon = new("Icon", container.Transform, iconOriginal, iconBox, depth: 0);
        TakeIconTouches(icon.Root);
        if (backdrop != null) icon.AddBackdrop(backdrop).Touched += () => IconTouched.Raise();
        banner = new("Banner", container.Transform, bannerOriginal, bannerBox, depth: 1);
        banner.TakeTouches();
        if (banner.Root.GetComponentInChildren<OpenAppLinkButton>(includeInactive: true) is { } link)
        {
            (link.uaEvent, link.referalsSource) = (analyticsEvent, QuentaAppReferalsSource.Cross);
            link.Touched += _ => BannerTouched.Raise();
        }
        icon.Show(options.UseIconAnimation);
        banner.Show(options.UseBannerAnimation);
        Initialized.Raise(icon.Root, banner.Root);
        return true;
    }

    /// <summary>At home an icon opens the gallery; in here it moves the row.</summary>
    private void TakeIconTouches(SceneObject root)
    {
        var old = root.GetComponentInChildren<OpenUIViewPromo>(includeInactive: true);
        EngineObject.Destroy(old);
        var button = (old?.Object ?? root).AddComponent<ButtonWidget>();
        if (old != null) button.widgetSettings = old.widgetSettings;
        button.widgetSettings.asyncTouch = true;
        button.Touched += _ => IconTouched.Raise();
    }

    private static Bounds MeasureIcon(PromoIconOriginal original)
    {
        var box = BannerGalleryCopy.Measure(original.TemplateRealRoot!);
        var side = MathF.Max(box.Size.X, box.Size.Y);
        return new(box.Center, new Vector3(side, side, box.Size.Z));
    }

    /// <summary>Around its button, so that banners of several apps have theirs in one place.</summary>
    private static Bounds MeasureBanner(PromoBannerOriginal original)
    {
        var box = new Bounds(original.CenterShift, original.Size);
        box.Encapsulate(BannerGalleryCopy.Measure(original.TemplateRealRoot!));
        var center = original.CenterShift with { X = original.CenterShift.X + original.ExtraShift.X };
        return new(center, box.Size + new Vector3(2 * MathF.Abs(center.X - box.Center.X), 0, 0));
    }
}
