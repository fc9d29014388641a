using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Game;

/// <summary>Shows a menu before everything else, and lets it leave slowly when it is closed: what is seen stays a little longer than what it does.</summary>
public sealed class MenuRoot : Behaviour
{
    /// <summary>Menus that were opened later are nearer, by at least so much.</summary>
    private const float DepthStep = 10;

    /// <summary>Seconds until the menu is in its place. Before that a second tap, meant for what was there before, would close it.</summary>
    private const float ArrivalTime = 0.4f;

    /// <summary>None for menus that fit themselves.</summary>
    public DialogFittingOptions? fitting;

    protected override void Wake()
    {
        KeyboardSelection.AddToMenu(Object);
        if (GetComponent<ParentalGateUIView>() is { } gate) gate.Closed += _ => Leave();
        if (GetComponent<IAnswered>() is { } view) view.Answered += Leave;
        if (GetComponent<MeetingMenuUnit>() is { } popUp) popUp.OnClosed += _ => Leave();
        // With a controller of its own it has left before it is closed.
        if (GetComponent<Animator>() != null) return;
        foreach (var button in Object.GetComponentsInChildren<CloseUIView>(includeInactive: true)) button.beforeTemplateCloseEvent += _ => Leave();
    }

    protected override void Start()
    {
        if (fitting != null)
        {
            fitting.Initialize(Transform);
            fitting.Update2D();
        }
        var canvas = GetComponent<Canvas>()!;
        var camera = canvas.Camera = ParentalGateCamera.Instance?.CameraInstance ?? Camera.Main;
        canvas.SortingOrder = (int)((camera!.Transform.Position.Z + camera.Far - Transform.Position.Z) / DepthStep);
        HoldTouches();
    }

    private void HoldTouches()
    {
        var cover = new SceneObject("Arriving", Transform) { Layer = Object.Layer };
        cover.Transform.LocalPosition = new Vector3(0, 0, -DepthStep / 2);
        cover.AddComponent<BoxCollider2D>().Size = PanelKit.Frame.Size * 3;
        StartRoutine(RoutineHelper.WaitThenCallback(ArrivalTime, () => Destroy(cover)));
    }

    private void Leave()
    {
        var rest = new SceneObject("Leaving") { Layer = Object.Layer };
        foreach (var part in Transform.Children.ToList()) part.SetParent(rest.Transform);
        foreach (var button in rest.GetComponentsInChildren<TouchWidget>()) Destroy(button);
        // What still shows is no longer open.
        foreach (var spy in rest.GetComponentsInChildren<UIContainerSpy>()) Destroy(spy);
        foreach (var collider in rest.GetComponentsInChildren<Collider2D>()) collider.Enabled = false;
        foreach (var graphic in rest.GetComponentsInChildren<Graphic>()) graphic.TakesPointers = false;
        rest.AddComponent<LeavingMenu>();
    }
}
