namespace Vuro.ToolKit.Legacy;

/// <summary>The gate as the oldest programs asked for it. They still build, and each call says what to use instead.</summary>
public sealed class ParentalGate : IMenuDesign
{
    static ParentalGate() => StaticState.OnReset(static () => GateService = new ParentalGateService());

    public static IParentalGateService GateService { get; set; } = new ParentalGateService();

    public bool Show(string design, Action<EventArgs> success, Action<EventArgs> closed) => GateService.Show(design, success, closed);
}

/// <summary>A menu as older programs asked for it.</summary>
public interface IMenuDesign
{
    bool Show(string design, Action<EventArgs> success, Action<EventArgs> closed);
}

/// <inheritdoc cref="ParentalGate"/>
public interface IParentalGateService : IMenuDesign
{
    bool UseEngineUi { get; set; }

    void CreateUIView(
        Action<BaseParentalGateController> success, Action<BaseParentalGateController>? reject = null, Action<BaseParentalGateController>? close = null,
        Vector3? position = null, Vector3? scale = null);

    void CreateUIView(Action<BaseParentalGateController> success, Vector3 position, Vector3? scale = null);

    void CreateUIView2(Action<BaseParentalGateController> success, Transform parentView, Action<BaseParentalGateController>? reject = null);

    void CloseUIView();
}

/// <inheritdoc cref="ParentalGate"/>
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
