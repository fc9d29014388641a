using Vuro.Drawing.SafeArea.Controllers;

namespace Vuro.Drawing.SafeArea;

/// <summary>How far the screen's cut-outs reach in from its sides, as it was when the manager was made.</summary>
public sealed class SafeAreaManager
{
    private readonly ISafeAreaController safeAreaController = new SafeAreaDeviceController();
    private readonly Vector2 screenSize = new(Screen.Width, Screen.Height);

    /// <summary>Shares of the screen's width and height.</summary>
    public void GetRelativeOffset(out Vector2 rightBottom, out Vector2 leftTop)
    {
        var safe = safeAreaController.SafeAreaRect;
        (rightBottom, leftTop) = safeAreaController.IsSafeArea
            ? (new Vector2(1 - safe.XMax, safe.YMin), new Vector2(safe.XMin, 1 - safe.YMax))
            : default;
    }

    public void GetOffsetInPixels(out Vector2 rightBottom, out Vector2 leftTop)
    {
        GetRelativeOffset(out rightBottom, out leftTop);
        rightBottom *= screenSize;
        leftTop *= screenSize;
    }
}

/// <summary>One number for each side of the screen, as a share of its width or height.</summary>
public record struct ScreenPointsData(float Left, float Top, float Right, float Bottom);
