using System.Numerics;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Core.Engine.Utilities.Screens;

namespace Vuro.ToolKit.ApplicationState;

/// <summary>What the interface is doing: which views are open, what ignores touches, and in which language it speaks.</summary>
public sealed class AppState : IInitializable
{
    private readonly ILanguageState languageState;
    private readonly AppSettings appSettings;
    private readonly List<Hold> holds = [];
    private QuentaAppUIViewMode viewMode;
    private SceneObject? container;

    static AppState() => StaticState.OnReset(static () => instance = null!);

    public AppState(ILanguageState languageState, AppSettings appSettings)
    {
        this.languageState = languageState;
        this.appSettings = appSettings;
        instance = this;
    }

    /// <summary>For components that are handed no services.</summary>
    public static AppState instance { get; private set; } = null!;

    public event Action<LanguageChangedEventArgs>? AppLanguageChanged
    {
        add => languageState.AppLanguageChanged += value;
        remove => languageState.AppLanguageChanged -= value;
    }

    /// <summary>Raised by <see cref="ResetState"/>.</summary>
    public event Action? OnReset;

    /// <summary>While true, touch widgets refuse touches. Whoever locks them for a while takes <see cref="LockWidgets"/>.</summary>
    public bool lockWidgets { get => field || holds.Exists(static h => h.LocksWidgets); set; }

    /// <summary>While true, scrollers ignore input.</summary>
    public bool breakScroll { get; set; }

    /// <summary>
    /// The open views; every change goes out on the message bus. A view that sets its bits by <see cref="CountedView"/> or
    /// <see cref="Open"/> cannot leave them behind. A bit that is taken away here is nobody's any more.
    /// </summary>
    public QuentaAppUIViewMode uiViewMode
    {
        get => viewMode;
        set
        {
            foreach (var hold in holds) hold.Views &= value;
            if (value == viewMode) return;
            viewMode = value;
            MessageBus.Dispatch(AMEvents.uiViewMode, value);
        }
    }

    public bool isShowUIView => (viewMode & ~QuentaAppUIViewMode.DummyView) != 0;
    public bool isShowParentalGate => viewMode.HasFlag(QuentaAppUIViewMode.ParentalGateView);
    public bool isShowCrossPromotion => viewMode.HasFlag(QuentaAppUIViewMode.CrossPromotionView);
    public bool isShowFadingView => viewMode.HasFlag(QuentaAppUIViewMode.FadingView);
    public bool isShowDummyView => viewMode.HasFlag(QuentaAppUIViewMode.DummyView);

    /// <summary>The home of all views below the main camera, made when it is missing.</summary>
    public SceneObject uiContainer
    {
        get
        {
            if (container.IsAlive()) return container;
            var camera = Camera.Main ?? throw new NullReferenceException("Without a main camera there is no place for the interface.");
            container = camera.Object.FindChild(AppCommonConfig.UIContainerName);
            if (container == null)
            {
                container = new SceneObject(AppCommonConfig.UIContainerName, camera.Transform);
                container.Transform.LocalPosition = new Vector3(0, 0, 10);
                container.AddComponent<AdaptiveUIContainer>();
            }
            return container;
        }
    }

    public QuentaAppAspectRatio aspect => ScreenUtilities.GetAspectRatio();

    public QuentaAppUILang defaultLang => languageState.DefaultLanguage;

    public QuentaAppUILang currentLang { get => languageState.CurrentLanguage; set => languageState.CurrentLanguage = value; }

    /// <summary>The current language by the name of its member.</summary>
    public string currentLangStr { get => currentLang.ToString(); set => currentLang = Enum.Parse<QuentaAppUILang>(value); }

    public void Initialize()
    {
        Desktop.BrightTime = appSettings.UI.SleepTimeout switch
        {
            -1 => TimeSpan.MaxValue,
            > 0 and var seconds => TimeSpan.FromSeconds(seconds),
            _ => TimeSpan.Zero,
        };
        // The next scene takes the shape that the window has by then.
        Scenes.Emptied += ResetAspect;
    }

    /// <summary>Adds the bits until the result is disposed of. Those that others hold, too, stay.</summary>
    public IDisposable Open(QuentaAppUIViewMode views)
    {
        uiViewMode |= views;
        return new Hold(this) { Views = views };
    }

    /// <summary>Until the result is disposed of: for routines, whose <c>using</c> also ends with their object.</summary>
    public IDisposable LockWidgets() => new Hold(this) { LocksWidgets = true };

    /// <summary>Counts a scene that plays by itself as an open view, unless there is another; says nothing on the message bus.</summary>
    public bool ApplyVisualScriptUIView()
    {
        if (isShowUIView) return false;
        viewMode |= QuentaAppUIViewMode.VisualScriptView;
        return true;
    }

    public void ResetVisualScriptUIView() => viewMode &= ~QuentaAppUIViewMode.VisualScriptView;

    /// <summary>As at the start of the program, without a word on the message bus.</summary>
    public void ResetState()
    {
        holds.Clear();
        lockWidgets = breakScroll = false;
        viewMode = 0;
        ResetAspect();
        OnReset.Raise();
    }

    /// <summary>Looks at the screen anew, after it has changed.</summary>
    public void ResetAspect() => ScreenUtilities.ResetAspect();

    /// <summary>What somebody wants of the whole interface for a while.</summary>
    private sealed class Hold : IDisposable
    {
        private readonly AppState state;

        public Hold(AppState state) => (this.state = state).holds.Add(this);

        public QuentaAppUIViewMode Views { get; set; }
        public bool LocksWidgets { get; init; }

        public void Dispose()
        {
            if (!state.holds.Remove(this)) return;
            foreach (var other in state.holds) Views &= ~other.Views;
            state.uiViewMode &= ~Views;
        }
    }
}
