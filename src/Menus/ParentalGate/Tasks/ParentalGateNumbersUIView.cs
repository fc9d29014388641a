namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Asks for two different digits, which stand there as words.</summary>
public sealed class ParentalGateNumbersUIView : ParentalGateNumberPadUIView
{
    private static readonly string[] Terms = ["ZERO", "ONE", "TWO", "THREE", "FOUR", "FIVE", "SIX", "SEVEN", "EIGHT", "NINE"];

    public Label TaskText = null!;
    public Color FirstAnswerColor, SecondAnswerColor;

    /// <summary>How far up the words move in Russian, where they may need another line.</summary>
    public float RuLocalizationShift = -50;

    private readonly int[] correctAnswers = [.. Enumerable.Range(0, Terms.Length)];

    public override void Initialize(ParentalGateConfig config)
    {
        base.Initialize(config);
        new Random().Shuffle(correctAnswers);
        var (first, second) = (Word(0, FirstAnswerColor), Word(1, SecondAnswerColor));
        // Arabic letters have a comma of their own. The label orders the words for languages that are read from the right.
        TaskText.Text = $"{first}{(first.Any(letter => letter is >= '\u0600' and <= '\u06FF') ? '،' : ',')} {second}";
        if (AppState.instance.currentLang == QuentaAppUILang.ru) TaskText.Transform.LocalPosition += new Vector3(0, RuLocalizationShift, 0);
    }

    protected override void ValidateAnswer(out bool answerIsCorrect, out object? answer) =>
        (answerIsCorrect, answer) = (Answers.SequenceEqual(correctAnswers.Take(2)), null);

    private string Word(int index, Color color)
    {
        var shade = (Color32)color;
        return $"<color=#{shade.R:X2}{shade.G:X2}{shade.B:X2}>{Localisation.Translate("kwil/PARENTAL_GATE_" + Terms[correctAnswers[index]])}</color>";
    }
}
