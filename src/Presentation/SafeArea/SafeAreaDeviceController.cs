namespace Vuro.Drawing.SafeArea.Controllers;

/// <summary>Asks the device, and goes by the screen's shape where it reports nothing.</summary>
public sealed class SafeAreaDeviceController : SafeAreaBaseController
{
    public SafeAreaDeviceController()
    {
        var safe = Screen.SafeArea;
        var isWhole = Numbers.Approximately(safe.Width, ScreenSize.X) && Numbers.Approximately(safe.Height, ScreenSize.Y);
        if (isWhole && Host.Device.Platform != RunningPlatform.Ios)
        {
            LoadRectFromRelative();
            return;
        }
        IsSafeArea = true;
        SafeAreaRect = new Rect(safe.Min / ScreenSize, safe.Size / ScreenSize);
    }
}
