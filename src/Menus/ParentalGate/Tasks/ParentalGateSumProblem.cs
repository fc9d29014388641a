namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

public enum ParentalGateSumProblemOperation { Addition = 0, Subtraction = 1 }

/// <summary>A small sum with its answer and some wrong ones, all of them different.</summary>
public sealed class ParentalGateSumProblem
{
    public const int MinNumberOfWrongAnswers = 0, MinAnswerValue = 1;

    /// <summary>Larger numbers would find no room, and be no fun for anybody.</summary>
    public const int GreatestMaxAnswerValue = 99;

    /// <param name="maxAnswerValue">Counts as <see cref="GreatestMaxAnswerValue"/> when it is greater.</param>
    public ParentalGateSumProblem(int numberOfWrongAnswers, int maxAnswerValue, Random random)
    {
        maxAnswerValue = Math.Min(maxAnswerValue, GreatestMaxAnswerValue);
        if (numberOfWrongAnswers < MinNumberOfWrongAnswers)
            throw Refuse(nameof(numberOfWrongAnswers), numberOfWrongAnswers, ">=", MinNumberOfWrongAnswers, nameof(MinNumberOfWrongAnswers));
        if (maxAnswerValue <= numberOfWrongAnswers)
            throw Refuse(nameof(maxAnswerValue), maxAnswerValue, ">", numberOfWrongAnswers, nameof(numberOfWrongAnswers));

        var answers = Enumerable.Range(MinAnswerValue, maxAnswerValue).ToArray();
        random.Shuffle(answers);
        MaxAnswerValue = maxAnswerValue;
        CorrectAnswer = answers[0];
        WrongAnswers = answers[1..(numberOfWrongAnswers + 1)];
        Choices = answers[..(numberOfWrongAnswers + 1)];
        random.Shuffle(Choices);
        // The only sum that makes 1 begins with nothing.
        Operation = CorrectAnswer > maxAnswerValue / 2 && CorrectAnswer > 1 ? ParentalGateSumProblemOperation.Addition : ParentalGateSumProblemOperation.Subtraction;
        if (Operation == ParentalGateSumProblemOperation.Addition)
        {
            FirstOperand = random.Next(MinAnswerValue, CorrectAnswer);
            SecondOperand = CorrectAnswer - FirstOperand;
        }
        else
        {
            FirstOperand = random.Next(CorrectAnswer + 1, Math.Max(maxAnswerValue, CorrectAnswer + 1) + 1);
            SecondOperand = FirstOperand - CorrectAnswer;
        }
    }

    public int FirstOperand { get; }
    public int SecondOperand { get; }
    public ParentalGateSumProblemOperation Operation { get; }
    public int CorrectAnswer { get; }
    public int[] WrongAnswers { get; }
    public int NumberOfWrongAnswers => WrongAnswers.Length;

    /// <summary>No number of the problem is greater.</summary>
    public int MaxAnswerValue { get; }

    /// <summary>The right answer among the wrong ones.</summary>
    public int[] Choices { get; }

    /// <summary>As it is put to the user.</summary>
    public string Question => $"{FirstOperand}{(Operation == ParentalGateSumProblemOperation.Addition ? '+' : '-')}{SecondOperand}=?";

    public override string ToString() => $"""
        --- Parental Gate Sum Problem ---

        --- Generated values ---
        {nameof(FirstOperand)}: {FirstOperand}
        {nameof(Operation)}: {Operation}
        {nameof(SecondOperand)}: {SecondOperand}
        {nameof(CorrectAnswer)}: {CorrectAnswer}
        {nameof(WrongAnswers)}: {string.Join(", ", WrongAnswers)}

        --- Input values ---
        {nameof(MaxAnswerValue)}: {MaxAnswerValue}
        {nameof(NumberOfWrongAnswers)}: {NumberOfWrongAnswers}

        """;

    private static ArgumentOutOfRangeException Refuse(string parameter, int value, string sign, int limit, string limitName) =>
        new(parameter, value, $"ParentalGateSumProblem requires this parameter to be {sign} {limit} (see {limitName})");
}
