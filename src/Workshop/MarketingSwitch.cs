using Game;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;
using Vuro.ToolKit.DebugConsole;

namespace Workshop;

/// <summary>Shows for recordings where the finger is: as a disc, and while the child draws as a pencil.</summary>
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
            if (!value) return;
            TouchEffectTemplate.Register();
            new MarketingTouchInstaller(touches, new Settings(TouchMarkerMode.TouchAndPencil)).InstallTouchEffect();
            FollowColors();
            Scenes.Loaded -= OnLoaded;
            Scenes.Loaded += OnLoaded;
        }
    }

    private static void OnLoaded(bool isAdditive)
    {
        TouchEffect.SetTouch();
        FollowColors();
    }

    private static void FollowColors()
    {
        foreach (var palette in Scenes.All<ChooseColorPresenter>()) palette.OnColorSelected += static (_, chosen) => TouchEffect.SetPencil(chosen.Color.Name.ToString());
    }
}
