using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Closes the menu view in which it lies. Whoever opened the view hears of it and clears the view's bits.</summary>
public class CloseUIView : ButtonWidget
{
    /// <summary>What is destroyed; unless set, the button's parent.</summary>
    public SceneObject? UIView;

    public QuentaAppUIViewMode UIViewMode;

    /// <summary>The back key presses the button.</summary>
    public bool isHookEsc;

    /// <summary>Covers the screen while the view goes.</summary>
    public bool fading;

    public float fadingOutTime = 0.5f, fadingInTime = 0.5f;

    /// <summary>Called just before the close is announced.</summary>
    public Action<CloseUIView>? beforeTemplateCloseEvent;

    private AppState appState = null!;

    private void Construct(AppState appState) => this.appState = appState;

    protected override void DoAwake()
    {
        appState = WarnDiResolve.For(this, appState);
        if (!UIView.IsAlive()) UIView = Transform.Parent?.Object;
    }

    protected override bool DoBreakTouch()
    {
        if (widgetSettings.canExecute) return false;
        MessageBus.Dispatch(AMEvents.breakCloseUIView, UIViewMode);
        return true;
    }

    protected override void DoTouch()
    {
        base.DoTouch();
        if (!UIView.IsAlive()) return;
        beforeTemplateCloseEvent.Raise(this);
        MessageBus.Dispatch(AMEvents.closeUIView, UIViewMode);
        if (!fading)
        {
            OnAction();
            return;
        }
        widgetSettings.canExecute = false;
        ScreenCover.Run(this, fadingOutTime, fadingInTime, () =>
        {
            widgetSettings.canExecute = true;
            OnAction();
        }, hold: appState.LockWidgets());
    }

    /// <summary>Destroys the view, and tells it.</summary>
    protected virtual void OnAction()
    {
        if (UIView.IsAlive()) Destroy(UIView);
        UIView = null;
        MessageBus.Dispatch(AMEvents.afterCloseUIView, UIViewMode);
    }

    protected override void Update()
    {
        if (isHookEsc && BackKey.IsFor(Object)) Touch();
    }

    protected override void DoDestroy() => appState.breakScroll = false;
}
