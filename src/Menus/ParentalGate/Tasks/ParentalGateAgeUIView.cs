using Vuro.ToolKit.StandardMenus.ParentalGate.Service;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Asks for the year of birth, and tells who listens how old the user is.</summary>
public sealed class ParentalGateAgeUIView : ParentalGateNumberPadUIView
{
    protected override void ValidateAnswer(out bool answerIsCorrect, out object? answer)
    {
        var user = new ParentalGateUserAge(Answers.Aggregate(0, static (year, digit) => year * 10 + digit));
        (answerIsCorrect, answer) = (user.AgeIsValid, user.AgeIsValid ? user.Age : null);
    }
}
