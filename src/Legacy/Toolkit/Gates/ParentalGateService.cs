namespace Vuro.ToolKit.Legacy;

/// <inheritdoc/>
public sealed class ParentalGateService : IParentalGateService
{
    private const string OlderVersionsOfShowMethod =
        "Method is no longer supported. Use one of the Show methods from IParentalGate interface instead (from Vuro.ToolKit.Parental.Gate module)";

    public bool UseEngineUi { get; set; }

    public void CreateUIView(
        Action<BaseParentalGateController> success, Action<BaseParentalGateController>? reject, Action<BaseParentalGateController>? close, Vector3? position, Vector3? scale) =>
        throw Refusal;

    public void CreateUIView(Action<BaseParentalGateController> success, Vector3 position, Vector3? scale) => throw Refusal;

    public void CreateUIView2(Action<BaseParentalGateController> success, Transform parentView, Action<BaseParentalGateController>? reject) => throw Refusal;

    public bool Show(string design, Action<EventArgs> success, Action<EventArgs> closed) => throw Refusal;

    public void CloseUIView() => throw Refusal;

    private static NotImplementedException Refusal => new(OlderVersionsOfShowMethod);
}
