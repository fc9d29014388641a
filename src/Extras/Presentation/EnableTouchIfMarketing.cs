namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings;

/// <summary>Shows an object only where touches are to be seen in recordings.</summary>
public sealed class EnableTouchIfMarketing : Behaviour
{
    /// <summary>Off in the scene.</summary>
    public SceneObject? touch;

    [Inject] private readonly ITouchMarkerSettings settings = null!;

    protected override void Start()
    {
        if (settings.Mode != TouchMarkerMode.Off) touch?.SetActive(true);
    }
}
