namespace Vuro.ToolKit.StandardMenus;

/// <summary>A button without events, for classes that only add what it does. These count their touches among themselves.</summary>
public class ButtonWidgetStd : TouchWidget
{
    private static int touches;

    static ButtonWidgetStd() => StaticState.OnReset(ResetTouchInProcess);

    /// <summary>The touches in progress of all buttons of this kind.</summary>
    public static int countTouchInProcess => touches;

    public static void ResetTouchInProcess() => touches = 0;

    private protected override ref int TouchesInProgress => ref touches;

    public void OnMouseDownMT() => Hold();
    public void OnMouseExitMT() => Leave();
    public void OnMouseUpAsButtonMT() => LetGo();
}
