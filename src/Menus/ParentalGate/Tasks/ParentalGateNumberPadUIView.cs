using System.Collections;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>A task that is answered by typing some digits.</summary>
public abstract class ParentalGateNumberPadUIView : ParentalGateUIView
{
    public ParentalGateNumberPad NumberPad = null!;

    /// <summary>Its places are as many as the digits of an answer.</summary>
    public ParentalGateTextSequence AnswersText = new();

    /// <summary>Seconds for which the whole answer shows before it is judged.</summary>
    public float LastAnswerDisplayTime = 0.3f;

    protected readonly List<int> Answers = [];

    /// <summary>From then on nothing changes until it is judged.</summary>
    private bool IsComplete => Answers.Count >= AnswersText.TextPlaces.Length;

    public override void Initialize(ParentalGateConfig config)
    {
        base.Initialize(config);
        AnswersText.Clear();
        NumberPad.NumberTouched += Type;
        NumberPad.BackspaceTouched += TakeBack;
    }

    protected override void EnableCustomButtons(bool value) => NumberPad.Enable(value);

    protected override void RestartAfterFailedAttempt()
    {
        Answers.Clear();
        AnswersText.Clear();
    }

    private void Type(int number)
    {
        if (IsComplete) return;
        Answers.Add(number);
        AnswersText.Add(number.ToString(System.Globalization.CultureInfo.InvariantCulture));
        if (!IsComplete) return;
        EnableAllButtons(false);
        RoutineHelper.StartRoutine(JudgeSoon());
    }

    private void TakeBack()
    {
        if (Answers.Count == 0 || IsComplete) return;
        Answers.RemoveAt(Answers.Count - 1);
        AnswersText.RemoveLastAdded();
    }

    private IEnumerator JudgeSoon()
    {
        yield return Wait.RealSeconds(LastAnswerDisplayTime);
        if (IsAlive) yield return ProcessAnswer();
    }
}
