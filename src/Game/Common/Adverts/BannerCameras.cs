using Trellimo.Common.Advertisement;
using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Game;

/// <summary>Lets the game make room for the banner at the lower edge of the window.</summary>
public static class BannerCameras
{
    private static bool HasBanners => ServiceContainer.Project?.Resolve<IAdServiceStatus>() is { IsEnabled: true };

    /// <summary>The camera draws above the banner.</summary>
    public static void KeepAbove(Camera camera)
    {
        if (HasBanners) camera.Object.AddComponent<UsualAdvertisingCameraViewportController>();
    }

    /// <summary>So do these, and one of their own fills what the banner leaves of its strip.</summary>
    public static void MakeRoom(params Camera[] cameras)
    {
        if (!HasBanners) return;
        foreach (var camera in cameras) KeepAbove(camera);
        var strip = GameCameras.Add("Banner Camera", 0, CameraClear.Color, 0);
        strip.Viewport = new Rect(0, 0, 1, 0);
        strip.Object.AddComponent<AdsAdvertisingCameraViewportController>();
    }
}
