using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Singletons;
using Vuro.ToolKit.Utilities.Gui.Settings;

namespace Vuro.ToolKit.Utilities.Gui.Effects;

/// <summary>Covers the screen with a colour while views change, and uncovers it. A fade counts as an open view.</summary>
public sealed class ZvScreenFaderController : GlobalSingletonBehaviour<ZvScreenFaderController>
{
    internal const string TemplatePath = "UI/ZvScreenFader";
    private const string RunFadingEvent = "zv_uiRunFading";

    private static EffectSettings? effectSettings;

    /// <summary>May cover the screen when its controller has ended: the next one goes on with it.</summary>
    private static SceneObject? _hFader;

    private FadingParams fadingParams = new();

    static ZvScreenFaderController() => StaticState.OnReset(static () => (effectSettings, _hFader) = (null, null));

    private static EffectSettings Settings => effectSettings ??= new EffectSettings();

    public static void Init(EffectSettings settings) => effectSettings = settings;

    /// <summary>Fades as told; later fades by mode alone keep to the same parameters.</summary>
    public static void Run(FadingParams aFadingParams)
    {
        if (instance is not { } controller) return;
        controller.fadingParams = aFadingParams.ShallowCopy();
        controller.OnFading(aFadingParams.mode);
    }

    /// <param name="duration">Seconds, kept for later fades; 0 or less takes the last ones.</param>
    public static void Run(QuentaAppFadingMode mode, float duration = -1)
    {
        if (instance is not { } controller) return;
        controller.fadingParams.isAutoSetUIViewMode = Settings.fading.isAutoSetUIViewMode;
        if (duration > 0) controller.fadingParams.duration = duration;
        controller.OnFading(mode);
    }

    /// <summary>Ends the controller; what covers the screen stays.</summary>
    public static void Stop()
    {
        AppState.instance?.uiViewMode &= ~QuentaAppUIViewMode.FadingView;
        Release();
    }

    protected override void DoAwake()
    {
        fadingParams = Settings.fading.ShallowCopy();
        MessageBus.Subscribe<QuentaAppFadingMode>(RunFadingEvent, OnFading);
    }

    protected override void DoDestroy() => MessageBus.Unsubscribe<QuentaAppFadingMode>(RunFadingEvent, OnFading);

    private void OnFading(QuentaAppFadingMode fadingMode)
    {
        if (!_hFader.IsAlive() && Resources.Load<SceneObject>(TemplatePath) is { } template)
        {
            _hFader = template.Copy(active: true);
            _hFader.Name = "_fvtAuto_" + template.Name;
        }
        if (!_hFader.IsAlive() || _hFader.GetComponent<ZvScreenFader>() is not { } fader) return;
        fadingParams.mode = fadingMode;
        fader.Fade(fadingParams);
    }
}
