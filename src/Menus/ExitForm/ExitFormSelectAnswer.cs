namespace Vuro.ToolKit.StandardMenus.ExitForm;

/// <summary>One of the two answers.</summary>
public sealed class ExitFormSelectAnswer : BaseSelectedButtonWidget
{
    public ExitFormUIView? uiView;
    public ExitFormAnswerType Answer;

    public enum ExitFormAnswerType { CloseForm = 0, ExitGame = 1 }

    /// <summary>Answers without a touch.</summary>
    public void OnButtonClick() => DoAction();

    protected override void DoAction() => uiView?.SelectAnswer(Answer);
}
