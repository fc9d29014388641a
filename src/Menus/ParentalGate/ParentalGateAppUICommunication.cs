using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

/// <summary>Tells the rest of the program of a gate.</summary>
public sealed class ParentalGateAppUICommunication(AppState appState)
{
    private IDisposable? view;

    /// <summary>No other gate shows.</summary>
    public bool AllowDisplay => !appState.isShowParentalGate;

    public void RegisterUIView() => view = appState.Open(QuentaAppUIViewMode.ParentalGateView);
    public void CancelUIViewRegistration() => view?.Dispose();

    public void SendShowEvent(bool viewIsDisplayed) => MessageBus.Dispatch(AMEvents.pgShowUIView, viewIsDisplayed);
    public void SendSuccessEvent() => MessageBus.Dispatch(AMEvents.pgSuccess);
    public void SendRejectEvent() => MessageBus.Dispatch(AMEvents.pgReject);
    public void SendCloseEvent() => MessageBus.Dispatch(AMEvents.pgClose);
}
