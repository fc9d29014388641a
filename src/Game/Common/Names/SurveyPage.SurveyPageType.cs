namespace Game;

/// <content>The names of all pages, as remote values and reports know them.</content>
public abstract partial class SurveyPage
{
    public enum SurveyPageType { Start = 0, Gender = 1, Age = 2, InterestingThemes = 3, Final = 4 }
}
