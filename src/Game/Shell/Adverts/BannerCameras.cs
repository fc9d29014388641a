using Trellimo.Common.Advertisement;
using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Game;

/// <summary>Lets the game make room for the banner at the lower edge of the window.</summary>
public static class BannerCameras
{
    /// <summary>The cameras draw above the banner, and one of their own fills what the banner leaves of its strip.</summary>
    public static void MakeRoom(params Camera[] cameras)
    {
        if (ServiceContainer.Project?.Resolve<IAdServiceStatus>() is not { IsEnabled: true }) return;
        foreach (var camera in cameras) camera.Object.AddComponent<UsualAdvertisingCameraViewportController>();
        var strip = GameCameras.Add("Banner Camera", 0, CameraClear.Color, 0);
        strip.Viewport = new Rect(0, 0, 1, 0);
        strip.Object.AddComponent<AdsAdvertisingCameraViewportController>();
    }
}
