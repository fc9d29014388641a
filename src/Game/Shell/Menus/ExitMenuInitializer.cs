namespace Game;

/// <summary>On the home screen the back key asks whether the player wants to leave.</summary>
public sealed class ExitMenuInitializer : Behaviour
{
    private const string ExitForm = "UI/exitForm";

    public StartModule home = null!;

    protected override void Update()
    {
        if (!Input.WentUp(Key.Escape) || !home.Object.IsActive || home.CurrentCharacter is not { IsAlive: true } chosen) return;
        if (AppState.instance.uiViewMode != 0 || AppState.instance.lockWidgets) return;
        Input.ResetAxes();
        var form = Resources.Load<SceneObject>(ExitForm)!.Copy(Transform);
        form.GetComponentInChildren<ChosenPicture>()!.Show(chosen, isPainted: false);
    }
}
