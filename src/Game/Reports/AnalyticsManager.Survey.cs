namespace Game;

/// <content>The questions to parents.</content>
public static partial class AnalyticsManager
{
    public static class Survey
    {
        static Survey() => StaticState.OnReset(static () => SlideNumber = 0);

        /// <summary>The page that is shown; the pages set it.</summary>
        public static int SlideNumber { get; set; }

        public static void SendOpenSurvey() => Send(PrefNames.Analytics.OpenSurvey);

        public static void SendCloseSurvey(string action, string slideName) =>
            Send(PrefNames.Analytics.CloseSurvey, ("action", action), ("number", SlideNumber), ("slide", slideName));

        public static void SendAwswerForPage(SurveyPage.SurveyPageType pageType, string answer) => Send(
            pageType switch
            {
                SurveyPage.SurveyPageType.Gender => PrefNames.Analytics.Gender,
                SurveyPage.SurveyPageType.Age => PrefNames.Analytics.Age,
                _ => throw new ArgumentOutOfRangeException(nameof(pageType), pageType, null),
            },
            ("number", SlideNumber), ("answer", answer));

        public static void SendInterestingThemes(string answer) =>
            Send(PrefNames.Analytics.InterestingThemes, ("number", SlideNumber), ("answer", answer));
    }
}
