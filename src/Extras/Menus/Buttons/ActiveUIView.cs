using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Shows or hides a view that is in the scene already, first asking for a grown-up. Open views do not keep it from that.</summary>
public class ActiveUIView : ButtonWidget
{
    public QuentaAppUIViewMode modeUIView;
    public SceneObject? UIView;

    /// <summary>Shows the view; otherwise it hides it.</summary>
    public bool makeActive = true;

    /// <summary>Covers the screen meanwhile.</summary>
    public bool fading;

    public float fadingOutTime = 0.5f, fadingInTime = 0.5f;

    private IParentalGateMenu parentalGate = null!;
    private AppState appState = null!;

    /// <summary>The view's bits as long as it is not shown.</summary>
    private IDisposable? opening;

    private void Construct(IParentalGateMenu parentalGate, AppState appState) => (this.parentalGate, this.appState) = (parentalGate, appState);

    protected override void DoAwake() => (parentalGate, appState) = (WarnDiResolve.For(this, parentalGate), WarnDiResolve.For(this, appState));

    protected override void DoDestroy() => opening?.Dispose();

    protected override bool DoBreakTouch() => !widgetSettings.canExecute || appState.lockWidgets;

    protected override void DoTouch()
    {
        if (!UIView.IsAlive() || DoBreakTouch()) return;
        // It may be asked again while the gate is open.
        opening?.Dispose();
        if (makeActive) opening = appState.Open(modeUIView);
        else appState.uiViewMode &= ~modeUIView;
        MessageBus.Dispatch(makeActive ? AMEvents.beforeCreateUIView : AMEvents.closeUIView, modeUIView);
        if (!widgetSettings.parentalGate) OnAction();
        else if (!parentalGate.Ask(ParentalGateSource.Purchase, OnAction, Cancel)) Cancel();
    }

    private void Cancel()
    {
        if (!makeActive) return;
        opening?.Dispose();
        MessageBus.Dispatch(AMEvents.cancelCreateUIView, modeUIView);
    }

    /// <summary>Shows or hides the view, behind the cover if there is to be one.</summary>
    protected virtual void OnAction() => ScreenCover.Change(this, fading, fadingOutTime, fadingInTime, DoAction);

    protected virtual void DoAction()
    {
        if (UIView.IsAlive())
        {
            UIView.SetActive(makeActive);
            if (makeActive) CountedView.Mark(UIView, modeUIView);
        }
        opening?.Dispose();
    }
}
