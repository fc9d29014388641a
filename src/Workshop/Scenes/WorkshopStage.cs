using Game;
using Vuro.Installers;
using Vuro.ToolKit.LegacyInput;

namespace Workshop;

/// <summary>What every developers' scene with parts of the game needs: the game's services, cameras and input.</summary>
public static class WorkshopStage
{
    /// <returns>The camera of the interface.</returns>
    public static Camera Build()
    {
        ServicesInstaller.InstallBindings();
        var (_, interfaceCamera) = GameCameras.Add();
        // Made when it is first asked for, and kept through all scenes.
        _ = InputMT.Instance;
        new SceneObject("Events").AddComponent<EventSystem>();
        return interfaceCamera;
    }

    /// <summary>The one that sees the world, also while a scene is being built, when none is at work yet.</summary>
    public static Camera MainCamera => Scenes.All<Camera>().First(static c => c.Object.Tag == Camera.MainTag);

    /// <summary>All animals, as templates to copy, in the order of their names.</summary>
    public static IEnumerable<SceneObject> Animals =>
        Resources.LoadAll<CharacterSheet>(CharacterBuilder.Folder).Select(static s => Resources.Load<SceneObject>(CharacterBuilder.PathOf(s.Character))!);
}
