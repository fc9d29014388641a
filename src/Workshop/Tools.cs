using Vuro.ToolKit.DebugConsole;
using Vuro.ToolKit.DebugConsole.RemotePrefs;

namespace Workshop;

/// <summary>The developers' tools around the running game.</summary>
public static class Tools
{
    /// <summary>To be called before the game binds its services.</summary>
    public static void Bind(ServiceContainer services)
    {
        var console = new DeveloperConsole();
        EngineLog.Handler += console.Log.Add;
        services.BindInstance(console);
        services.Bind<ConsoleSwitches>();
        services.Bind<ConsoleChanges>();
        services.BindDebugRemoteClient();
    }

    /// <summary>To be called once the services have started.</summary>
    public static void Add(ServiceContainer services)
    {
        services.StartDebugRemoteClient();
        var console = services.Resolve<DeveloperConsole>();
        var menu = new MenuViewBuilder();
        menu.Add("Scenes/Game", static () => Scenes.Load(Game.GameScene.Name));
        foreach (var scene in WorkshopScenes.All) menu.Add("Scenes/" + scene.Name, () => Scenes.Load(scene.Name));
        CommandFinder.AddAll(menu, services.Resolve<ConsoleSwitches>(), services, typeof(DeveloperConsole).Assembly, typeof(Tools).Assembly);
        console.Push(menu);
        Scenes.Loaded += static _ => CheatButton.AddToGame();
        var window = GameWindow.Current!;
        window.HandsTaker = new ConsoleKeys(console, ConsoleWindow.Add(), window).Take;
    }
}
