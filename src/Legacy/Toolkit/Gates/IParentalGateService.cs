namespace Vuro.ToolKit.Legacy;

/// <summary>The gate as older programs asked for it. They still build, and each call says what to use instead.</summary>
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
