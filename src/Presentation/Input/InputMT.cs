using Vuro.ToolKit.LegacyInput.Internal;
using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.LegacyInput;

/// <summary>
/// The one pointer of the program: the mouse, or one of the fingers. It tells the scene objects under it what happens by
/// messages without arguments. Every question of a frame has the same answer, whoever asks first.
/// </summary>
[BehaviourSingleton(onlyActive: true, autoCreate: true, surviveSceneLoads: true)]
public sealed partial class InputMT : BehaviourSingleton<InputMT>
{
    public const string
        OnMouseEnterMT = "OnMouseEnterMT", OnMouseOverMT = "OnMouseOverMT", OnMouseExitMT = "OnMouseExitMT",
        OnMouseDownMT = "OnMouseDownMT", OnMouseDragMT = "OnMouseDragMT",
        OnMouseUpAsButtonMT = "OnMouseUpAsButtonMT", OnMouseUpMT = "OnMouseUpMT",
        OnMouseNavigateLeftMT = "OnMouseNavigateLeftMT", OnMouseNavigateRightMT = "OnMouseNavigateRightMT",
        OnMouseNavigateDownMT = "OnMouseNavigateDownMT", OnMouseNavigateUpMT = "OnMouseNavigateUpMT";

    /// <summary>Raised with the object under the pointer before and now; both names are in use.</summary>
    public const string HighlightChangeName = "OnHighlightChange", HighlightChangeNameOld = "OnHightlightChange";

    private static int lastFrame;
    private static Vector3 currentMousePosition;

    static InputMT()
    {
        ResetState();
        StaticState.OnReset(ResetState);
    }

    /// <summary>Which finger is the pointer.</summary>
    public enum TrackingMode
    {
        /// <summary>The engine turns touches into the mouse, and only the mouse is read.</summary>
        Engine,

        /// <summary>Also one that was on the screen before.</summary>
        Any,

        /// <summary>One that lands while there is none; it stays the pointer until it lifts.</summary>
        First,

        /// <summary>As the first, but a later one may take over.</summary>
        Last,
    }

    /// <summary>When a later finger takes over.</summary>
    public enum SwitchingCondition { Always, NotWhileDrag, OnCollider }

    /// <summary>Which kind of collider wins when a ray meets both.</summary>
    public enum RaycastPreference { Closest, Collider2D, Collider3D }

    public static TrackingMode trackingMode { get; set; }
    public static SwitchingCondition switchingCondition { get; set; }

    public static RaycastPreference raycastPreference { get => (RaycastPreference)Picking.Preferred; set => Picking.Preferred = (Picking.Preference)value; }

    /// <summary>While set, elements of the interface hide the scene from the pointer.</summary>
    public static bool IsCheckTouchOverUI { get => raycastUtility.CheckTouchOverUI; set => raycastUtility.CheckTouchOverUI = value; }

    /// <summary>Any pointer is over an element of the interface right now.</summary>
    public static bool IsOverUI => RaycastUtility.IsOverUI();

    /// <summary>The object on which the current press began. Taking it away cancels the press.</summary>
    public static SceneObject? DragObject { get => dragObject; set => dragObject = value; }

    /// <summary>Pixels from the lower left.</summary>
    public static Vector3 mousePosition => Refreshed(ref currentMousePosition);

    /// <summary>The touch is that of a pen.</summary>
    public static bool touchIsStylus => Refreshed(ref currentTouchIsStylus);

    /// <summary>1 for anything but a pen.</summary>
    public static float touchPressure => Refreshed(ref currentTouchPressure);

    /// <summary>Radians; upright for anything but a pen.</summary>
    public static float touchAltitude => Refreshed(ref currentTouchAltitude);

    /// <summary>Radians.</summary>
    public static float touchAzimuth => Refreshed(ref currentTouchAzimuth);

    public static bool GetMouseButton(int buttonIndex) => StateOf(buttonIndex) is { IsHeld: true };
    public static bool GetMouseButtonDown(int buttonIndex) => StateOf(buttonIndex) is { IsDown: true };
    public static bool GetMouseButtonUp(int buttonIndex) => StateOf(buttonIndex) is { IsUp: true };

    /// <summary>Whether any button is held.</summary>
    /// <param name="update">Without it the answer is that of the last refresh.</param>
    public static bool GetMouseButton(bool update = true)
    {
        if (update) RefreshOnce();
        foreach (var state in mouseButtonStates)
            if (state.IsHeld)
                return true;
        return false;
    }

    /// <summary>Whether the first button went down.</summary>
    /// <inheritdoc cref="GetMouseButton(bool)"/>
    public static bool GetMouseButtonDown(bool update = true)
    {
        if (update) RefreshOnce();
        if (previousHeldButtonsCount > 0) return false;
        foreach (var state in mouseButtonStates)
            if (state.IsDown)
                return true;
        return false;
    }

    /// <summary>Whether the last button went up.</summary>
    /// <inheritdoc cref="GetMouseButton(bool)"/>
    public static bool GetMouseButtonUp(bool update = true)
    {
        if (update) RefreshOnce();
        if (GetMouseButton(false)) return false;
        foreach (var state in mouseButtonStates)
            if (state.IsUp)
                return true;
        return false;
    }

    [Obsolete("Use GetMouseButton(false) instead")]
    public static bool _GetMouseButton() => GetMouseButton(false);

    [Obsolete("Use GetMouseButtonDown(false) instead")]
    public static bool _GetMouseButtonDown() => GetMouseButtonDown(false);

    [Obsolete("Use GetMouseButtonUp(false) instead")]
    public static bool _GetMouseButtonUp() => GetMouseButtonUp(false);

    protected override void Start()
    {
        currentMousePosition = new Vector3(Screen.Width * 0.5f, Screen.Height * 0.5f, 0);
        menuNavigator.Initialize();
    }

    protected override void FixedUpdate() => RefreshIfInstance();

    protected override void Update() => RefreshIfInstance();

    private static T Refreshed<T>(ref T value)
    {
        RefreshOnce();
        return value;
    }

    private static MouseButtonState? StateOf(int buttonIndex)
    {
        RefreshOnce();
        return buttonIndex >= 0 && buttonIndex < mouseButtonStates.Length ? mouseButtonStates[buttonIndex] : null;
    }

    private void RefreshIfInstance()
    {
        if (Instance == this) Refresh();
    }

    private static void RefreshOnce()
    {
        if (Instance != null) Refresh();
    }

    private static void Refresh()
    {
        if (lastFrame == Time.Frame) return;
        lastFrame = Time.Frame;
        RefreshMouseState();
        var menu = menuNavigator.FindMenu();
        menuNavigator.RefreshMenu(menu, dragObject);
        var hitObject = mouseActivityDetected ? raycastUtility.Raycast(currentMousePosition) : menu != null ? menu.Selected : previousHitObject;
        if (menu != null) menu.Selected = hitObject;
        RefreshMouseEvents(!mouseActivityDetected && keyedButton.IsAlive() ? keyedButton : hitObject);
        if (dragObject == null) keyedButton = null;
    }

    private static void ResetState()
    {
        lastFrame = -1;
        currentMousePosition = default;
        (trackingMode, switchingCondition) = (TrackingMode.Last, SwitchingCondition.OnCollider);
        raycastUtility = new RaycastUtility();
        menuNavigator = new MenuNavigator();
        menuNavigator.OnInteraction += OnMenuInteraction;
        menuNavigator.OnNavigation += OnMenuNavigation;
        mouseButtonStates = [new MouseButtonState("Left"), new MouseButtonState("Right"), new MouseButtonState("Middle")];
        heldButtonsCount = previousHeldButtonsCount = 0;
        previousHitObject = dragObject = keyedButton = null;
        resetTracking = mouseActivityDetected = false;
        StopTracking();
        ResetStylus();
    }
}
