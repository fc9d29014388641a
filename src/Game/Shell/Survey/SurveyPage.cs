namespace Game;

/// <summary>One page of the questions to parents.</summary>
public abstract partial class SurveyPage
{
    public enum SurveyPageType { Start = 0, Gender = 1, Age = 2, InterestingThemes = 3, Final = 4 }
}
