using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.StandardMenus.ExitForm;

/// <summary>Asks whether the player wants to leave. Who presses the back key once more stays.</summary>
public sealed class ExitFormUIView : CountedView, IAnswered
{
    public event Action? Answered;

    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.DummyView;

    public void SelectAnswer(ExitFormSelectAnswer.ExitFormAnswerType answer)
    {
        Audio.PlayClick();
        // In good order: whatever the child painted is saved on the way.
        if (answer == ExitFormSelectAnswer.ExitFormAnswerType.ExitGame) GameWindow.Current?.Close();
        else
        {
            Answered.Raise();
            Destroy(Object);
        }
    }

    protected override void Update()
    {
        if (BackKey.IsFor(Object)) SelectAnswer(ExitFormSelectAnswer.ExitFormAnswerType.CloseForm);
    }
}

/// <summary>One of the two answers.</summary>
public sealed class ExitFormSelectAnswer : BaseSelectedButtonWidget
{
    public ExitFormUIView? uiView;

    /// <summary>Carries the form, where that is not named itself.</summary>
    public SceneObject? ExitFormController;

    public ExitFormAnswerType Answer;

    public enum ExitFormAnswerType { CloseForm = 0, ExitGame = 1 }

    /// <summary>Answers without a touch.</summary>
    public void OnButtonClick() => DoAction();

    protected override void Start() => uiView ??= ExitFormController?.GetComponent<ExitFormUIView>();

    protected override void DoAction() => uiView?.SelectAnswer(Answer);
}
