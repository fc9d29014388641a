namespace Vuro.ToolKit.Core.Engine.Utilities.Screens;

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
