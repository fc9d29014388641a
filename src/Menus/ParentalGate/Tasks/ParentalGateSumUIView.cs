using Vuro.ToolKit.StandardMenus.ParentalGate.Extensions;
using Vuro.ToolKit.StandardMenus.ParentalGate.Service;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Asks for a small sum, with three answers to choose from.</summary>
public sealed class ParentalGateSumUIView : ParentalGateUIView
{
    public Label ProblemText = null!;
    public ParentalGateAnswerButton[] AnswerButtons = [];

    private bool isChosenAnswerCorrect;

    public int NumberOfWrongAnswers => AnswerButtons.Length - 1;
    public int MaxAnswerValue => Settings.GetSumMaxValue();

    public override void Initialize(ParentalGateConfig config)
    {
        base.Initialize(config);
        var problem = new ParentalGateSumProblem(NumberOfWrongAnswers, MaxAnswerValue, Random.Shared);
        ProblemText.Text = problem.Question;
        foreach (var (button, answer) in AnswerButtons.Zip(problem.Choices))
        {
            button.Initialize(answer, answer == problem.CorrectAnswer);
            button.Touched += ReactToSelectedAnswer;
        }
    }

    protected override void ValidateAnswer(out bool answerIsCorrect, out object? answer) => (answerIsCorrect, answer) = (isChosenAnswerCorrect, null);

    protected override void EnableCustomButtons(bool value)
    {
        foreach (var button in AnswerButtons) button.Enable(value);
    }

    private void ReactToSelectedAnswer(ParentalGateAnswerButton button)
    {
        isChosenAnswerCorrect = button.IsAnswerCorrect;
        StartRoutine(ProcessAnswer());
    }
}

/// <summary>A button with one of the possible answers.</summary>
public sealed class ParentalGateAnswerButton
{
    public ButtonWidget Button = null!;
    public Label Text = null!;

    public event Action<ParentalGateAnswerButton>? Touched;

    public bool IsAnswerCorrect { get; private set; }

    public void Initialize(int answer, bool isThisAnswerCorrect)
    {
        Text.Text = answer.ToString(System.Globalization.CultureInfo.InvariantCulture);
        IsAnswerCorrect = isThisAnswerCorrect;
        Button.Touched += _ => Touched.Raise(this);
    }

    public void Enable(bool value) => Button.EnableTouch(value);
}
