using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

/// <summary>Tells the rest of the program of a gate.</summary>
public sealed class ParentalGateAppUICommunication(AppState appState)
{
    private const QuentaAppUIViewMode UIViewMode = QuentaAppUIViewMode.ParentalGateView;

    /// <summary>No other gate shows.</summary>
    public bool AllowDisplay => !appState.isShowParentalGate;

    public void RegisterUIView() => appState.uiViewMode |= UIViewMode;
    public void CancelUIViewRegistration() => appState.uiViewMode &= ~UIViewMode;

    public void SendShowEvent(bool viewIsDisplayed) => MessageBus.Dispatch(AMEvents.pgShowUIView, viewIsDisplayed);
    public void SendSuccessEvent() => MessageBus.Dispatch(AMEvents.pgSuccess);
    public void SendRejectEvent() => MessageBus.Dispatch(AMEvents.pgReject);
    public void SendCloseEvent() => MessageBus.Dispatch(AMEvents.pgClose);
}
