using Game;

namespace Trellimo.Common.Advertisement;

/// <summary>The camera fills the strip behind the banner.</summary>
public sealed class AdsAdvertisingCameraViewportController : AdvertisingCameraViewportController
{
    protected override Rect ChangeViewportCamera(Rect rect, float bannerHeight)
    {
        if (bannerHeight == 0) Object.SetActive(false);
        return new Rect(rect.X, rect.Y, rect.Width, ShareOf(bannerHeight));
    }

    protected override Rect ReturnViewportCamera(Rect rect) => new(rect.X, rect.Y, rect.Width, 0);
}
