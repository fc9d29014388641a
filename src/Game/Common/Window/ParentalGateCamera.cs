namespace Game;

/// <summary>The camera that shows the parental gate over everything else, as near as the main camera looks.</summary>
public sealed class ParentalGateCamera : Behaviour
{
    static ParentalGateCamera() => StaticState.OnReset(static () => Instance = null);

    public Camera? mainCamera;

    /// <summary>Holds the gate.</summary>
    public SceneObject? container;

    public static ParentalGateCamera? Instance { get; private set; }

    public Camera? CameraInstance { get; set; }

    protected override void Start()
    {
        Instance = this;
        CameraInstance = GetComponent<Camera>();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    protected override void Update()
    {
        if (CameraInstance is { IsAlive: true } own && mainCamera is { IsAlive: true } main) own.OrthographicSize = main.OrthographicSize;
    }
}
