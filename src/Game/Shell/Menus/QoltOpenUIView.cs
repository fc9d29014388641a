using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.Utilities.Gui.Effects;

namespace Game;

/// <summary>Opens a view, first asking for a grown-up. The view's bits are set while it is open.</summary>
public sealed class QoltOpenUIView : ButtonWidget
{
    /// <summary>Seconds between the end of the fade and the change behind it.</summary>
    private const float Covered = 0.2f;

    /// <summary>Seconds from the question to when nobody can have answered it, and its panel has arrived.</summary>
    private const float Thinking = 0.5f;

    /// <summary>Holds the opened view.</summary>
    public SceneObject? UIContainer;

    /// <summary>Finds the scene's container when there is none.</summary>
    public bool autoBindUIContainer = true;

    public QuentaAppUIViewMode modeUIView;

    /// <summary>Open views that do not block this button.</summary>
    public QuentaAppUIViewMode allowedUIViewMode;

    public string uriUIView = "UI/infoUIView";
    public Vector3 positionUIView, scaleUIView = Vector3.One;
    public Quaternion rotationUIView = Quaternion.Identity;

    /// <summary>Covers the screen while the view opens.</summary>
    public bool fading;

    public float fadingOutTime = 0.5f, fadingInTime = 0.5f;

    private AppState appState = null!;
    private IParentalGate parental = null!;
    private IUIContainer menus = null!;

    private void Construct(AppState appState, IParentalGate parental, IUIContainer menus) =>
        (this.appState, this.parental, this.menus) = (appState, parental, menus);

    protected override void DoAwake()
    {
        MessageBus.Subscribe<QuentaAppUIViewMode>(AMEvents.closeUIView, OnCloseUIView);
        if (autoBindUIContainer && !UIContainer.IsAlive()) UIContainer = Scenes.Find(AppCommonConfig.UIContainerName);
    }

    /// <summary>The first texts of the program are behind this button.</summary>
    protected override void DoStart() => Task.Run(Fonts.Prepare);

    protected override void DoDestroy() => MessageBus.Unsubscribe<QuentaAppUIViewMode>(AMEvents.closeUIView, OnCloseUIView);

    protected override bool DoBreakTouch() =>
        !widgetSettings.canExecute || (appState.uiViewMode & ~allowedUIViewMode) != 0 || appState.lockWidgets;

    protected override void DoTouch()
    {
        if (appState.uiViewMode.HasFlag(modeUIView)) return;
        MessageBus.Dispatch(AMEvents.beforeCreateUIView, modeUIView);
        if (!widgetSettings.parentalGate) OnAction();
        else if (!parental.Show(new ParentalGateShowArgs(ParentalGateSource.Default, (_, _) => OnAction(), (_, _) => Cancel()))) Cancel();
        // While the grown-up thinks there is time to build the view.
        else StartRoutine(RoutineHelper.WaitThenCallback(Thinking, () => Resources.Load<SceneObject>(uriUIView)));
    }

    private void Cancel() => MessageBus.Dispatch(AMEvents.cancelCreateUIView, modeUIView);

    private void OnAction()
    {
        if (!fading)
        {
            DoAction();
            return;
        }
        widgetSettings.canExecute = false;
        ZvScreenFaderController.Run(QuentaAppFadingMode.OutContinued, fadingOutTime);
        StartRoutine(RoutineHelper.WaitThenCallback(fadingOutTime + Covered, () =>
        {
            DoAction();
            ZvScreenFaderController.Run(QuentaAppFadingMode.In, fadingInTime);
            StartRoutine(RoutineHelper.WaitThenCallback(fadingInTime, () => widgetSettings.canExecute = true));
        }));
    }

    private void DoAction()
    {
        var template = Resources.Load<SceneObject>(uriUIView);
        if (template != null)
        {
            var view = template.Copy();
            if (UIContainer.IsAlive()) view.Transform.ResetToParent(UIContainer.Transform, positionUIView, rotationUIView, scaleUIView);
            // Later menus lie before it.
            menus.RegisterExternalMenu(view);
            view.AddComponent<UIContainerSpy>().OnClosed += menus.UnregisterExternalMenu;
            appState.uiViewMode |= modeUIView;
        }
        MessageBus.Dispatch(AMEvents.showUIView, modeUIView, template != null);
    }

    private void OnCloseUIView(QuentaAppUIViewMode mode)
    {
        if (mode == modeUIView) appState.uiViewMode &= ~mode;
    }
}
