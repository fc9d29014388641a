/*
 * Picks a scene index, from the settings or the caller, and passes it to Scenes.Load.
 */
namespace Vuro.ToolKit.AppConfiguration.AppScene;

/// <summary>Loads the app's scenes.</summary>
public sealed class AppSceneManager(SceneSettings settings)
{
    public void LoadScene() => Scenes.Load(settings.mainIndex);

    /// <summary>
    /// -1 loads scene 1, not mainIndex; 0 stays 0.
    /// </summary>
    public void LoadScene(int sceneIndex) => Scenes.Load(sceneIndex < 0 ? 1 : sceneIndex);

    public void LoadScene(bool loadBanner) => Scenes.Load(loadBanner ? settings.bannerIndex : settings.mainIndex);
}
