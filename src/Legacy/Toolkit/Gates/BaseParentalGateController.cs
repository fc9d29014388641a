using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.Legacy;

/// <summary>A gate that a template carries with it. It begins when it comes to life, and goes with its object. Meanwhile no other gate shows.</summary>
public abstract class BaseParentalGateController : CountedView
{
    public event Action<BaseParentalGateController>? ParentalGateSuccessEvent, ParentalGateRejectEvent, ParentalGateCloseEvent;

    public bool IsDestroying { get; private set; }

    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.ParentalGateView;

    /// <summary>Ends the gate as passed or failed.</summary>
    public void DoAction(bool passParentalGate)
    {
        if (passParentalGate) End(ParentalGateSuccessEvent, AMEvents.pgSuccess, clicks: false);
        else RejectParentalGate();
    }

    public void RejectParentalGate() => End(ParentalGateRejectEvent, AMEvents.pgReject);

    public void CloseParentalGate() => End(ParentalGateCloseEvent, AMEvents.pgClose);

    protected override void Update()
    {
        if (!Input.WentUp(Key.Escape)) return;
        Input.ResetAxes();
        CloseParentalGate();
    }

    private void End(Action<BaseParentalGateController>? listeners, string message, bool clicks = true)
    {
        if (IsDestroying) return;
        IsDestroying = true;
        AppState.instance.uiViewMode &= ~QuentaAppUIViewMode.ParentalGateView;
        if (clicks) Audio.PlayClick();
        listeners.Raise(this);
        MessageBus.Dispatch(message);
        Destroy(Object);
    }
}
