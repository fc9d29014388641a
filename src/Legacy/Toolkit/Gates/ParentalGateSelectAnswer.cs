using Vuro.ToolKit.Sounds;
using Vuro.ToolKit.StandardMenus;

namespace Vuro.ToolKit.Legacy;

/// <summary>Gives the sum gate the answer that is written on it.</summary>
public sealed class ParentalGateSelectAnswer : BaseSelectedButtonWidget
{
    /// <summary>Carries the gate.</summary>
    public SceneObject? parentalGateController;

    public bool isCloseButton;

    private string answer = "";

    /// <summary>Answers without a touch.</summary>
    public void TouchAction()
    {
        Audio.PlayClick();
        DoAction();
    }

    protected override void Start() =>
        answer = isCloseButton ? ParentalGateControllerUni.Close : Object.GetComponentInChildren<Label>()?.Text ?? "";

    protected override void DoAction() => parentalGateController?.GetComponent<ParentalGateControllerUni>()?.SelectAnswer(answer);
}
