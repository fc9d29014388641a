namespace Vuro.ToolKit.StandardMenus.Share;

/// <summary>Lies over the whole screen while the system asks for something. The first touch afterwards takes it away.</summary>
public sealed class ShareMenuLockScreen : Behaviour
{
    private const string TemplatePath = "MeshUI/ShareMenu/shareLockScreen";

    private Action? touchCallback;

    /// <summary>Where new ones are placed in the scene's container.</summary>
    public static Vector3 LocalPositionOffset { get; set; } = new(0, 0, -2);

    /// <summary>None when the program has no such screen.</summary>
    public static ShareMenuLockScreen? Load(Action touchCallback)
    {
        if (Resources.Load<SceneObject>(TemplatePath)?.Copy() is not { } screen) return null;
        screen.Transform.ResetToParent(AppState.instance.uiContainer.Transform, LocalPositionOffset);
        var catcher = screen.GetComponent<ShareMenuLockScreen>()!;
        catcher.Initialize(touchCallback);
        return catcher;
    }

    public void Initialize(Action? touchCallback) => this.touchCallback = touchCallback;

    protected override void Start() => GetComponent<ButtonWidget>()!.Touched += _ =>
    {
        Destroy(Object);
        touchCallback.Raise();
    };
}
