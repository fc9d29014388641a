namespace Game;

/// <summary>Shows its object only within what a mask camera sees.</summary>
public sealed class MaskSystemForParrot : Behaviour
{
    public SceneObject MaskCamera = null!;

    private MaskSystem? maskSystem;

    protected override void Start()
    {
        EngineLog.Message($"MaskSystemForParrot {PathOf(Transform)}\nframe {Time.Frame}", this);
        MaskCamera.SetActive(true);
        maskSystem = new MaskSystem(MaskCamera.GetComponent<Camera>()!);
        SetMask();
    }

    public void SetMask() => maskSystem?.SetMask([Object], saveShaders: false);

    private static string PathOf(Transform transform) =>
        transform.Parent == null ? transform.Object.Name : PathOf(transform.Parent) + "/" + transform.Object.Name;
}

/// <summary>Lets clips bring a mask in line after it has moved, by their event "SetMask".</summary>
public sealed class MaskSetter : Component
{
    public MaskSystemForParrot mask = null!;

    public void SetMask() => mask.SetMask();
}
