/*
 * Handles a touch on a promo icon and reports its course through events. DoBreakTouch decides
 * whether the touch counts and raises Clicked; DoTouch then tries the gallery and, if none opens,
 * sends the user to the app. BannerOpened is raised either way, and BannerClosed follows from the
 * message that the gallery closed or from the return from the store. Construct must have run
 * before the first touch and before the object is destroyed.
 */
using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;
using Vuro.ToolKit.StandardMenus;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>A touch on the icon of another app: opens its banner, or where there is none the way to the app itself.</summary>
public sealed class OpenUIViewPromo : ButtonWidget
{
    /// <summary>From this value on every icon opens the scrolling gallery.</summary>
    private const int AllScroll = 100;

    /// <summary>While true, icons take no touches.</summary>
    public static bool lockPromoTouches;

    /// <summary>
    /// Found among the parents in DoAwake; it can be missing or already destroyed, which IsLocked
    /// treats as locked.
    /// </summary>
    private PromoIconCopy? icon;
    private ICrossPromoLoader promoLoader = null!;
    private CPRemoteSettings cpRemoteSettings = null!;
    private AppStoreProxy appStoreProxy = null!;
    /// <summary>
    /// True only while the gallery that this icon opened is showing, so that the closing message,
    /// which reaches all icons, is answered by this one alone.
    /// </summary>
    private bool isGalleryOpen;

    static OpenUIViewPromo() => StaticState.OnReset(static () => lockPromoTouches = false);

    /// <summary>Only the first one names the icon's object.</summary>
    public event EventHandler<PromoItemEventArgs>? Clicked, BannerOpened, BannerClosed, Destroyed;

    private bool IsLocked => !icon.IsAlive() || AppState.instance.isShowUIView || AppState.instance.lockWidgets;

    /// <summary>
    /// Icons up to the remote value open the gallery, those after it a single banner. With 10,
    /// position 10 scrolls and position 11 does not; with 0 or less all are single, and from 100 on
    /// none is.
    /// </summary>
    private bool IsSingleBanner => cpRemoteSettings.PositionScroll.Value is var last
        && (last <= 0 || last < AllScroll && last < icon!.PositionForAnalytics);

    public void Construct(ICrossPromoLoader promoLoader, CPRemoteSettings cpRemoteSettings, AppStoreProxy appStoreProxy) =>
        (this.promoLoader, this.cpRemoteSettings, this.appStoreProxy) = (promoLoader, cpRemoteSettings, appStoreProxy);

    protected override void DoAwake()
    {
        icon = GetComponentInParent<PromoIconCopy>();
        MessageBus.Subscribe<QuentaAppUIViewMode>(AMEvents.closeUIView, OnViewClosed);
    }

    protected override void DoDestroy()
    {
        // The bus and the store proxy may outlive this button and would go on calling it.
        MessageBus.Unsubscribe<QuentaAppUIViewMode>(AMEvents.closeUIView, OnViewClosed);
        appStoreProxy.ReturnFromStore -= OnReturnFromStore;
        Raise(Destroyed);
    }

    protected override bool DoBreakTouch()
    {
        if (IsLocked || lockPromoTouches || base.DoBreakTouch()) return true;
        // Raised only once no lock has stopped the touch; false lets it go on.
        Raise(Clicked, icon!.Object);
        return false;
    }

    protected override void DoTouch()
    {
        // Checked again, since a view may have opened or the icon gone after DoBreakTouch let the
        // touch pass.
        if (IsLocked || !widgetSettings.canExecute) return;
        icon!.SendAnalytics("touch");
        // When custom banners are switched off the loader is not asked at all; its false answer
        // leads to the store just the same.
        isGalleryOpen = cpRemoteSettings.EnableCustomBanner.Value && promoLoader.ShowCrossPromoGallery(icon.appTag, IsSingleBanner);
        Raise(BannerOpened);
        if (isGalleryOpen) return;
        // Removing first keeps a single subscription when the icon is touched again before a
        // return, so BannerClosed is not raised twice.
        appStoreProxy.ReturnFromStore -= OnReturnFromStore;
        appStoreProxy.ReturnFromStore += OnReturnFromStore;
        appStoreProxy.OpenApp(icon.appTag, CPAnalytics.BannerCustomEvent, QuentaAppReferalsSource.Cross);
    }

    private void OnViewClosed(QuentaAppUIViewMode mode)
    {
        if (!isGalleryOpen || mode != QuentaAppUIViewMode.CrossPromotionView) return;
        isGalleryOpen = false;
        Raise(BannerClosed);
    }

    private void OnReturnFromStore(object? sender, EventArgs e)
    {
        // One return answers one opening; later returns may belong to other buttons.
        appStoreProxy.ReturnFromStore -= OnReturnFromStore;
        Raise(BannerClosed);
    }

    private void Raise(EventHandler<PromoItemEventArgs>? listeners, SceneObject? target = null) =>
        listeners.Raise(this, new PromoItemEventArgs(icon?.appTag ?? "", target));
}
