namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Asks for the year of birth, and tells who listens how old the user is.</summary>
public sealed class ParentalGateAgeUIView : ParentalGateNumberPadUIView
{
    public const int MinAge = 16, MaxAge = 120;

    protected override void ValidateAnswer(out bool answerIsCorrect, out object? answer)
    {
        var age = DateTime.UtcNow.Year - Answers.Aggregate(0, static (year, digit) => year * 10 + digit);
        answerIsCorrect = age is >= MinAge and <= MaxAge;
        answer = answerIsCorrect ? age : null;
    }
}
