using _GAME.Common.Scripts.Advertisement;

namespace Game;

/// <summary>Changes its camera's part of the window while a banner is shown.</summary>
public abstract class AdvertisingCameraViewportController : Behaviour
{
    [Inject] protected readonly AdvertisementHelper advertisementHelper = null!;

    private Camera viewportCamera = null!;

    /// <summary>The banner's share of the window's height, with some air.</summary>
    protected static float ShareOf(float bannerHeight) =>
        Screen.Height > 0 ? Math.Clamp(bannerHeight * AdvertisementHelper.BannerSizeCoefficient / Screen.Height, 0, 1) : 0;

    protected abstract Rect ChangeViewportCamera(Rect rect, float bannerHeight);
    protected abstract Rect ReturnViewportCamera(Rect rect);

    protected override void Start()
    {
        viewportCamera = GetComponent<Camera>()!;
        advertisementHelper.OnBannerAdShowing += OnShowing;
        advertisementHelper.OnBannerAdHiding += OnHiding;
        if (advertisementHelper.IsBannerShown) OnShowing(null, EventArgs.Empty);
    }

    protected override void OnDestroy()
    {
        if (advertisementHelper == null) return;
        advertisementHelper.OnBannerAdShowing -= OnShowing;
        advertisementHelper.OnBannerAdHiding -= OnHiding;
    }

    private void OnShowing(object? sender, EventArgs args) =>
        viewportCamera.Viewport = ChangeViewportCamera(viewportCamera.Viewport, advertisementHelper.BannerHeight);

    private void OnHiding(object? sender, EventArgs args) => viewportCamera.Viewport = ReturnViewportCamera(viewportCamera.Viewport);
}
