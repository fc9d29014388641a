using Vuro.Installers;

namespace Game;

/// <summary>The scene of the game: all its screens, of which one shows at a time.</summary>
public static class GameScene
{
    public const string Name = "Game";

    public static void Build()
    {
        ServicesInstaller.InstallBindings();
        GateBuilder.ChooseTask();
        var (mainCamera, interfaceCamera) = GameCameras.Add();
        new SceneObject("Events").AddComponent<EventSystem>();
        new SceneObject("Analytics").AddComponent<AnalyticsEvents>();
        var animals = new SceneObject("Characters").AddComponent<CharactersLoader>();
        animals.SetUp(CharactersDatabaseAsset.FromSheets(), animals.Transform);

        var navigator = new SceneObject("Navigator").AddComponent<NavigatorMediator>();
        navigator.startModule = HomeBuilder.Build(mainCamera, interfaceCamera, animals);
        navigator.chooseModule = ChooseBuilder.Build(interfaceCamera);
        navigator.drawModule = DrawBuilder.Build(interfaceCamera);
        navigator.playModule = PlayZoneBuilder.Build(interfaceCamera);
        navigator.drawModule.shadow = navigator.playModule.shadow;
        // After the buttons that the back key presses, so that it does only one thing.
        new SceneObject("Back key").AddComponent<ExitMenuInitializer>().home = navigator.startModule;
    }
}
