using System.Collections;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>The prepared icon of an app in one language. Whatever it was drawn like, its copies have the same size.</summary>
public sealed class PromoIconOriginal : PromoTemplateOriginal
{
    private const string
        TouchNode = "TOUCH_CTRL", ScalingNode = "CTRL", Corner = "Bounds/left_top", OtherCorner = "Bounds/right_bottom",
        ServerMark = "(tech)serverMarker";

    /// <summary>An icon that is smaller cannot be measured.</summary>
    private const float SmallestSize = 0.01f;

    /// <summary>How far an icon's decoration may reach, in sizes of an icon.</summary>
    private const float LargestPicture = 2;

    /// <summary>Of all icons.</summary>
    internal static bool enableMultipleCopies;

    private PromoSettings promoSettings = null!;
    private CPIconRemoteSettings cpIconRemoteSettings = null!;
    private CPAnimRemoteSettings cpAnimRemoteSettings = null!;
    private CrossPromoState promoState = null!;
    private AppStoreProxy appStoreProxy = null!;
    private CrossItemLoader itemLoader = null!;
    private int bundleRevision;
    private float unloadUnusedPromoDelay;
    private bool destroying;
    private Routine? unloading;
    private PromoBannerOriginal? foundBanner;

    static PromoIconOriginal() => StaticState.OnReset(static () => enableMultipleCopies = false);

    public string appTag { get; private set; } = "";
    public QuentaAppUILang language { get; private set; }

    /// <summary>None where nobody asks whether the icon is seen.</summary>
    public PromoIconBounds? boundsForAnalytics { get; private set; }

    public PromoIconBounds? boundsForAnimation { get; private set; }

    /// <summary>The banner of the same app; none before it is ready.</summary>
    public PromoBannerOriginal? banner
    {
        get
        {
            if (!foundBanner.IsAlive())
                foundBanner = itemLoader.Transform.Find(StringUtils.GetBannerObjName(appTag, language))?.Object.GetComponentInChildren<PromoBannerOriginal>(includeInactive: true);
            return foundBanner is { IsReady: true } ? foundBanner : null;
        }
    }

    public override CrossPromoState PromoState => promoState;
    public override PromoSettings PromoSettings => promoSettings;
    protected override bool IsIcon => true;
    protected override int BundleRevision => bundleRevision;
    protected override PromoAnimationSettings AnimationSettings => cpAnimRemoteSettings.iconSettings;
    protected override bool EnableMultipleCopies => enableMultipleCopies;

    /// <summary>Only the first call counts.</summary>
    public void Init(string appTag, QuentaAppUILang language, int bundleRevision, CPIconRemoteSettings cpIconRemoteSettings, CPAnimRemoteSettings cpAnimRemoteSettings,
        CrossPromoState promoState, AppStoreProxy appStoreProxy, float unloadUnusedPromoDelay, CrossItemLoader itemLoader, PromoSettings promoSettings)
    {
        if (this.appTag != "") return;
        (this.appTag, this.language, this.bundleRevision) = (appTag, language, bundleRevision);
        (this.cpIconRemoteSettings, this.cpAnimRemoteSettings, this.promoSettings) = (cpIconRemoteSettings, cpAnimRemoteSettings, promoSettings);
        (this.promoState, this.appStoreProxy, this.itemLoader) = (promoState, appStoreProxy, itemLoader);
        this.unloadUnusedPromoDelay = unloadUnusedPromoDelay;
    }

    /// <summary>Whether a template would cover what lies around its icon, because of a wrong size or for want of corners.</summary>
    public static bool IsTooLarge(SceneObject template)
    {
        var size = CrossUtils.GetBoundsOfObjectGroup(template.GetComponentsInChildren<Renderer>(includeInactive: true)).Size;
        var scale = FindCorners(template.Transform) is var (_, _, _, found) ? found : 1;
        return !(MathF.Max(size.X, size.Y) * scale <= LargestPicture * CrossConstants.IcoBaseSize.X);
    }

    public void AssignLoadedBanner(PromoBannerOriginal banner) => foundBanner = banner;

    /// <summary>None while the icon is not ready or on its way out.</summary>
    public PromoIconCopy? RequestCopy()
    {
        if (destroying) return null;
        UnmarkAsUnused();
        if (RequestTemplateCopy() is not { } copy) return null;
        if (copy.GetComponent<PromoIconCopy>() is { } known) return known;
        var icon = copy.AddComponent<PromoIconCopy>();
        icon.Init(this, cpIconRemoteSettings, cpAnimRemoteSettings, appStoreProxy, promoSettings);
        copy.SetActive(true);
        return icon;
    }

    public void RemoveCopy(PromoIconCopy copy)
    {
        if (copy.IsAlive && IsActive) DestroyCopy(copy.Object);
    }

    public void RemoveAllCopies()
    {
        if (IsActive) DestroyAllCopies();
    }

    /// <summary>Unloads the icon after a while, unless a copy is asked for before.</summary>
    public void MarkAsUnused()
    {
        if (!IsActive && unloading is not { IsDone: false }) unloading = StartRoutine(UnloadLater());

        IEnumerator UnloadLater()
        {
            yield return Wait.Seconds(unloadUnusedPromoDelay);
            Unload();
        }
    }

    public void UnmarkAsUnused()
    {
        StopRoutine(unloading);
        unloading = null;
    }

    /// <summary>With all its copies and its banner.</summary>
    public void Unload()
    {
        destroying = true;
        DestroyAllCopies();
        if (banner is { } ready)
        {
            ready.DestroyAllCopies();
            Destroy(ready.Object);
        }
        Destroy(Object);
    }

    /// <summary>Puts an object around the template, which then can be touched and scaled on its own.</summary>
    protected override void ChangeHierarchy()
    {
        if (Transform.Children.Count == 0) return;
        var template = Transform.Children[0];
        var root = new SceneObject(Object.Name, Transform);
        template.SetParent(root.Transform);
        template.Object.Name = TouchNode;
    }

    protected override void ScaleTemplateAtStart()
    {
        var root = TemplateRealRoot!;
        if (root.Transform.Find(TouchNode) is not { } touched || FindCorners(touched) is not var (scaled, corner, other, scale)) return;
        var (from, to) = (corner.Position, other.Position);
        var drawn = CrossUtils.GetBoundsOfFilteredObjectGroup(root);
        var depth = drawn.Size.Z > SmallestSize ? MathF.Min(CrossConstants.IcoBaseSize.Z / drawn.Size.Z, 1) : 1;
        var middle = Transform.InverseTransformPoint(new Vector3((from.X + to.X) / 2, (from.Y + to.Y) / 2, drawn.Center.Z));
        scaled.LocalScale = new Vector3(scale, scale, depth);
        scaled.LocalPosition = -scaled.LocalScale * middle;

        MakeBounds(root);
        if (touched.Find(ServerMark) is not { } mark) return;
        mark.Position = new Vector3(other.Position.X, corner.Position.Y, mark.Position.Z);
        mark.Object.SetActive(true);
    }

    protected override void AddTouchComponents()
    {
        if (TemplateRealRoot!.Transform.Find(TouchNode) is not { } touched) return;
        // One that brought a larger area along would take the touches of the whole screen.
        foreach (var foreign in touched.Object.GetComponentsInChildren<Collider>(includeInactive: true)) Destroy(foreign);
        var area = touched.Object.AddComponent<BoxCollider>();
        area.Size = CrossConstants.IcoBaseSize with { Z = 1 };
        if (cpIconRemoteSettings is { enableVisibilityAnalytics: true, visibilityBoundsType: CPIconRemoteSettings.BoundsType.Collider })
            boundsForAnalytics = MakeReportBounds(new Bounds(touched.Position, area.Size));
        var button = CrossUtils.SafeAddComponent<OpenUIViewPromo>(touched.Object)!;
        // It decides itself when a grown-up is asked, and opens as soon as the finger is lifted.
        (button.widgetSettings.parentalGate, button.widgetSettings.asyncTouch, button.widgetSettings.asyncFrameRunTouch) = (false, true, 0);
    }

    /// <summary>The node that is scaled, the corners of the icon in it, and how much larger the icon has to become.</summary>
    private static (Transform Scaled, Transform Corner, Transform Other, float Scale)? FindCorners(Transform template)
    {
        if (template.Find(ScalingNode) is not { } scaled || scaled.Find(Corner) is not { } corner || scaled.Find(OtherCorner) is not { } other) return null;
        var size = Vector3.Abs(other.Position - corner.Position);
        if (!(MathF.Min(size.X, size.Y) >= SmallestSize)) return null;
        return (scaled, corner, other, MathF.Min(CrossConstants.IcoBaseSize.X / size.X, CrossConstants.IcoBaseSize.Y / size.Y));
    }

    private void MakeBounds(SceneObject root)
    {
        cpIconRemoteSettings.ParseAnalyticsKey();
        var drawn = CrossUtils.GetBoundsOfFilteredObjectGroup(root);
        if (cpIconRemoteSettings is { enableVisibilityAnalytics: true, visibilityBoundsType: CPIconRemoteSettings.BoundsType.Visual })
            boundsForAnalytics = MakeReportBounds(drawn);
        if (cpAnimRemoteSettings.tieIconAnimToVisibility && promoSettings.iconAnimationControlType == IconAnimationControlType.Auto)
            boundsForAnimation = new PromoIconBounds(drawn, root, cpAnimRemoteSettings.visibilityProportion, 1);
    }

    private PromoIconBounds MakeReportBounds(Bounds bounds) =>
        new(bounds, TemplateRealRoot!, cpIconRemoteSettings.visibilityProportion, 1 - cpIconRemoteSettings.visibilityProportion);
}
