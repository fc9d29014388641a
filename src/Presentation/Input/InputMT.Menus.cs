using Vuro.ToolKit.LegacyInput.Internal;

namespace Vuro.ToolKit.LegacyInput;

/// <content>Lets direction keys move the pointer from button to button.</content>
public sealed partial class InputMT
{
    private static MenuNavigator menuNavigator = new();

    /// <summary>Being pressed by a key: the selected button, or one with a key of its own, which leaves the selection where it is.</summary>
    private static SceneObject? keyedButton;

    public static void AddMenu(InputMTMenu menu)
    {
        RefreshOnce();
        menuNavigator.AddMenu(menu);
    }

    public static void RemoveMenu(InputMTMenu menu) => menuNavigator.RemoveMenu(menu);

    private static void OnMenuInteraction(SceneObject button, Bounds bounds, bool isPressed, bool isReleased)
    {
        mouseActivityDetected = false;
        currentMousePosition = bounds.Center with { Z = 0 };
        if (isPressed) keyedButton = button;
        var state = mouseButtonStates[0];
        if (isPressed && isReleased) state.IsUp = state.IsDown = state.IsHeld = true;
        else if (isPressed) state.Press();
        else if (isReleased) state.Unpress();
    }

    private static void OnMenuNavigation(SceneObject? button, int xDirection, int yDirection)
    {
        if (xDirection != 0) MessageUtility.Send(button, xDirection < 0 ? OnMouseNavigateLeftMT : OnMouseNavigateRightMT);
        if (yDirection != 0) MessageUtility.Send(button, yDirection < 0 ? OnMouseNavigateDownMT : OnMouseNavigateUpMT);
    }
}
