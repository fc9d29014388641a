using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>On the home screen the back key asks whether the player wants to leave.</summary>
public sealed class ExitMenuInitializer : Behaviour
{
    private const string ExitForm = "UI/exitForm";

    /// <summary>Asks only while it is there and has its figures, of which the chosen one is in the question. Without it that keeps its own picture.</summary>
    public StartModule? home;

    protected override void Update()
    {
        if (AppState.instance.uiViewMode != 0 || AppState.instance.lockWidgets) return;
        var chosen = home?.CurrentCharacter;
        if (home != null && !(home.Object.IsActive && chosen.IsAlive()) || !BackKey.IsFor(Object)) return;
        var form = Resources.Load<SceneObject>(ExitForm)!.Copy(Transform);
        if (chosen != null) form.GetComponentInChildren<ChosenPicture>()?.Show(chosen, isPainted: false);
    }
}
