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

/// <summary>What all controllers know of the screen, as it was when they were made.</summary>
public abstract class SafeAreaBaseController : ISafeAreaController
{
    protected readonly DeviceOrientation Orientation;
    protected readonly Vector2 ScreenSize;

    // For devices that report no cut-outs although their shape says that there are some.
    private static readonly SafeAreaRelativeData
        Portrait = new(0.47f, new ScreenPointsData(0, 0.05f, 0, 0.05f)),
        Landscape = new(2.1f, new ScreenPointsData(0.05f, 0, 0.05f, 0));

    protected SafeAreaBaseController()
    {
        ScreenSize = new Vector2(Screen.Width, Screen.Height);
        Orientation = Screen.Width > Screen.Height ? DeviceOrientation.Landscape : DeviceOrientation.Portrait;
    }

    public enum DeviceOrientation { Portrait, Landscape }

    /// <param name="Aspect">Width by height from which on the cut-outs count.</param>
    public readonly record struct SafeAreaRelativeData(float Aspect, ScreenPointsData RelativeCutouts);

    public virtual bool IsSafeArea { get; protected set; }
    public virtual Rect SafeAreaRect { get; protected set; }

    /// <summary>Takes the usual cut-outs of screens of this shape, if there are any.</summary>
    protected void LoadRectFromRelative()
    {
        var aspect = ScreenSize.X / ScreenSize.Y;
        var usual = Orientation == DeviceOrientation.Portrait ? Portrait : Landscape;
        IsSafeArea = Orientation == DeviceOrientation.Portrait ? aspect >= usual.Aspect : aspect > usual.Aspect;
        if (!IsSafeArea) return;
        var (left, top, right, bottom) = usual.RelativeCutouts;
        SafeAreaRect = new Rect(left, bottom, 1 - left - right, 1 - bottom - top);
    }
}

/// <summary>Tells which part of the screen nothing cuts away.</summary>
public interface ISafeAreaController
{
    bool IsSafeArea { get; }

    /// <summary>Shares of the screen, from the lower left.</summary>
    Rect SafeAreaRect { get; }
}
