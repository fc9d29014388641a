using Game;

namespace PrivacyMenu;

/// <summary>Shows the note about privacy when its scene starts, where there is something to note.</summary>
public sealed class ShowPrivacyMenu : Behaviour
{
    /// <summary>A template with a <see cref="PrivacyMenuController"/>.</summary>
    public SceneObject privacyMenu = null!;

    protected override void Start()
    {
        if (PrivacyMenuUnit.IsNeeded) privacyMenu.Copy(active: true);
    }
}
