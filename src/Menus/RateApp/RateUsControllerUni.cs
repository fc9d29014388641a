using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Marks the question for a rating as open while it is there.</summary>
public sealed class RateUsControllerUni : Behaviour
{
    private AppState appState = null!;

    private void Construct(AppState appState) => this.appState = appState;

    protected override void Wake() => appState.uiViewMode |= QuentaAppUIViewMode.ReviewView;

    protected override void OnDestroy()
    {
        appState.uiViewMode &= ~QuentaAppUIViewMode.ReviewView;
        MessageBus.Dispatch(AMEvents.raClose);
    }
}
