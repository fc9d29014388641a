namespace Game;

/// <summary>The back key asks whether the player wants to leave, unless it has something else to do.</summary>
public sealed class ExitMenuInitializer : Behaviour
{
    private const string ExitForm = "UI/exitForm";

    protected override void Update()
    {
        if (Input.WentUp(Key.Escape) && AppState.instance.uiViewMode == 0) Resources.Load<SceneObject>(ExitForm)?.Copy(Transform);
    }
}
