namespace Game;

/// <summary>The camera draws above the banner.</summary>
public sealed class UsualAdvertisingCameraViewportController : AdvertisingCameraViewportController
{
    protected override Rect ChangeViewportCamera(Rect rect, float bannerHeight)
    {
        var share = ShareOf(bannerHeight);
        return new Rect(rect.X, share, rect.Width, 1 - share);
    }

    protected override Rect ReturnViewportCamera(Rect rect) => new(rect.X, 0, rect.Width, 1);
}
