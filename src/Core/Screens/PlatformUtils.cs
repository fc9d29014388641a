namespace Vuro.ToolKit.Core.Engine.Utilities.Screens;

/// <summary>The size and density of the display. Found out once, so that a run keeps its measures.</summary>
public static class PlatformUtils
{
    private const float CentimetresPerInch = 2.54f;

    private static int screenResolutionX, screenResolutionY;
    private static float pixelsPerCm;

    static PlatformUtils() => StaticState.OnReset(static () =>
    {
        screenResolutionX = screenResolutionY = 0;
        pixelsPerCm = 0;
    });

    /// <summary>The width of the largest picture that the display can show.</summary>
    public static int ScreenResolutionX
    {
        get
        {
            if (screenResolutionX == 0) FindResolution();
            return screenResolutionX;
        }
    }

    /// <summary>The height of the largest picture that the display can show.</summary>
    public static int ScreenResolutionY
    {
        get
        {
            if (screenResolutionY == 0) FindResolution();
            return screenResolutionY;
        }
    }

    /// <summary>Pixels of the screen in a centimetre, guessed where the device does not know.</summary>
    public static float PixelsPerCm
    {
        get
        {
            if (pixelsPerCm <= 0) pixelsPerCm = (Screen.Dpi > 0 ? Screen.Dpi : GuessDpi()) / CentimetresPerInch;
            return pixelsPerCm;
        }
    }

    private static void FindResolution()
    {
        var (width, height) = (0, 0);
        foreach (var offered in Screen.Resolutions)
            if (offered.Width > width && offered.Height > height)
                (width, height) = offered;
        screenResolutionX = width > 0 ? width : Screen.Width;
        screenResolutionY = height > 0 ? height : Screen.Height;
    }

    private static float GuessDpi()
    {
        switch (Host.Device.Platform)
        {
            case RunningPlatform.Ios:
                return ScreenResolutionX switch { 640 => 326, 1024 => 132, 2048 => 264, _ => 163 };
            case RunningPlatform.Android:
                if (DisplayMetricsAndroid.DensityDPI > 0) return DisplayMetricsAndroid.DensityDPI;
                var shorter = Math.Min(ScreenResolutionX, ScreenResolutionY);
                var longer = Math.Max(ScreenResolutionX, ScreenResolutionY);
                return shorter >= 720 && longer >= 960 ? 320
                    : shorter >= 480 && longer >= 640 ? 240
                    : shorter >= 320 && longer >= 470 ? 160
                    : 120;
            default:
                return Screen.UsualDpi;
        }
    }
}

/// <summary>What an Android display says of itself, here in the host's words; all 0 on other platforms.</summary>
public static class DisplayMetricsAndroid
{
    /// <summary>The density at which one unit of the system's layout is one pixel.</summary>
    private const float UsualDpi = 160;

    public static float Density => XDPI / UsualDpi;
    public static int DensityDPI => (int)XDPI;
    public static int HeightPixels => IsAndroid ? Screen.Height : 0;
    public static int WidthPixels => IsAndroid ? Screen.Width : 0;
    public static float ScaledDensity => Density;
    public static float XDPI => IsAndroid ? Host.Device.DotsPerInch : 0;
    public static float YDPI => XDPI;

    private static bool IsAndroid => Host.Device.Platform == RunningPlatform.Android;
}
