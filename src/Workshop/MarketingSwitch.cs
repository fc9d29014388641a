using Game;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;
using Vuro.ToolKit.DebugConsole;

namespace Workshop;

/// <summary>
/// Shows for recordings where the finger is: as a disc, and while the child draws as a pencil. "Settings/TouchMarkerSettings" says
/// whether it begins so.
/// </summary>
[ConsoleCommand("System/Marketing touches")]
public sealed class MarketingSwitch : IConsoleSwitch
{
    [Inject] private readonly IMarketingTouchProvider touches = null!;

    private sealed record Settings(TouchMarkerMode Mode) : ITouchMarkerSettings;

    private static IEnumerable<TouchEffect> Overlays => Scenes.All<TouchEffect>();

    public bool IsOn
    {
        get => Overlays.Any();
        set
        {
            foreach (var overlay in Overlays.ToArray()) EngineObject.Destroy(overlay.Transform.Parent!.Object);
            if (value) new MarketingTouchInstaller(touches, new Settings(TouchMarkerMode.TouchAndPencil)).InstallTouchEffect();
        }
    }

    /// <summary>To be called once, when the services have started.</summary>
    public static void Install(ServiceContainer services)
    {
        services.Resolve<MarketingTouchInstaller>().InstallTouchEffect();
        Scenes.Loaded += static _ =>
        {
            TouchEffect.SetTouch();
            foreach (var palette in Scenes.All<ChooseColorPresenter>()) palette.OnColorSelected += static (_, chosen) => TouchEffect.SetPencil(chosen.Color.Name.ToString());
        };
    }
}
