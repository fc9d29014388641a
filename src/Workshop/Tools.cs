using Vuro.ToolKit.AssemblyBuilder.MarketingSettings;
using Vuro.ToolKit.DebugConsole;
using Vuro.ToolKit.DebugConsole.RemotePrefs;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.StandardMenus.Inject;

namespace Workshop;

/// <summary>The developers' tools around the running game.</summary>
public static class Tools
{
    /// <summary>To be called before the game binds its services.</summary>
    public static void Bind(ServiceContainer services)
    {
        // A switch of the console may ask for it as soon as that has its menu.
        TouchEffectTemplate.Register();
        var console = new DeveloperConsole();
        EngineLog.Handler += console.Log.Add;
        services.BindInstance(console);
        services.Bind<ConsoleSwitches>();
        services.Bind<ConsoleChanges>();
        services.BindDebugRemoteClient();
        // The game binds its own menus after these, and they answer for both.
        services.DiStandardMenus().BindStandardMenus();
    }

    /// <summary>To be called once the services have started.</summary>
    public static void Add(ServiceContainer services, GameWindow window)
    {
        window.HandsTaker = new ConsoleKeys(FillConsole(services), ConsoleWindow.Add(), window).Take;
        Scenes.Loaded += static _ => CheatButton.AddToDrawing();
        MarketingSwitch.Install(services);
        ScriptedExtras.Allow();
    }

    /// <summary>Gives the console its menu.</summary>
    public static DeveloperConsole FillConsole(ServiceContainer services)
    {
        services.StartDebugRemoteClient();
        var menu = new MenuViewBuilder();
        menu.Add("Scenes/game", static () => Scenes.Load(Game.GameScene.Name));
        foreach (var scene in WorkshopScenes.All) menu.Add("Scenes/" + scene.Name, () => Scenes.Load(scene.Name));
        CommandFinder.AddAll(menu, services.Resolve<ConsoleSwitches>(), services, typeof(DeveloperConsole).Assembly, typeof(Tools).Assembly);
        var console = services.Resolve<DeveloperConsole>();
        console.Push(menu);
        return console;
    }
}
