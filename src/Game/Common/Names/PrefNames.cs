using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

namespace Game;

/// <summary>The names by which the game's parts find what they share.</summary>
public static class PrefNames
{
    /// <summary>Voices lie in a bundle with the name of their language, and in others with one of these behind it.</summary>
    public static readonly IReadOnlyList<string> VoiceCompanions = ["_common", "_internal"];

    /// <summary>Engine preferences.</summary>
    public static class Common
    {
        public const string EnginePrefsGalleryLastPosition = "GalleryLastPosition";
        public const string EnginePrefsIsMusicOn = "IsMusicOn";
        public const string EnginePrefsIsVoiceOn = "IsVoiceOn";
    }

    public static class StartScene
    {
        public const string ResourcesAudioBackground = "Sounds/Zuna_main";
        public const string VoiceAttractor = "MAIN_IN_TIME";
        public const string GalleryDefaultCharacter = "Hamster";
        public const string GalleryCharactersOrder = "Caterpillar, Hamster, Fish, Cat, Turtle, Dog, Parrot";

        /// <summary>On the message bus: all paintings were deleted.</summary>
        public const string ClearGaleryEvent = "ClearedGallery";

        /// <summary>Kept in the toolkit's preferences, not the engine's.</summary>
        public const string PrivacyPass = "PrivacyBannerPass";

        public const string SurveyPass = "SurveyPass";
        public const string StartShowCount = "StartShowCount";
        public const string StartMeetingShowCount = "StartMeetingShowCount";
    }

    public static class DrawScene
    {
        public const string ResourcesAudioBackground = "Sounds/Zuna_draw";
        public const string VoiceShowingPalette = "MAIN_01";
        public const string GameShowCount = "GameShowCount";
        public const string GameMeetingShowCount = "GameMeetingShowCount";
    }

    /// <summary>Remote values.</summary>
    public static class RS
    {
        public static readonly AnalyticsKey RateAppFirstRate = new AppAnalyticsKey("rw", "firstRate");
        public static readonly AnalyticsKey RateAppRate = new AppAnalyticsKey("rw", "rate");
        public static readonly AnalyticsKey RateAppNotFinishedDrawRate = new AppAnalyticsKey("rw", "notFinishedDrawRate");
        public static readonly AnalyticsKey RateAppPlayRate = new AppAnalyticsKey("rw", "playRate");
        public static readonly AnalyticsKey CountCrossPromo = new AppAnalyticsKey("rw", "countCrossPromo");
        public static readonly AnalyticsKey CharactersOrder = new AppAnalyticsKey("gm", "charactersPositionInGallery");
        public static readonly AnalyticsKey IsEnabledPrivacyMenu = new AppAnalyticsKey("pu", "enablePrivacyBanner");
        public static readonly AnalyticsKey SurveyQuestionsConfig = new AppAnalyticsKey("pu", "SurveyQuestionsConfig", setStore: true);
        public static readonly AnalyticsKey SurveyQuestionsSettings = new AppAnalyticsKey("pu", "SurveyQuestionsSettings", setStore: true);
        public static readonly AnalyticsKey Meeting = new KwilAnalyticsKey("pu", "Meeting", setStore: true);
        public static readonly AnalyticsKey InterstitialSettings = new AppAnalyticsKey("ad", "InterstitialSettings");
    }

    /// <summary>Events that the game reports.</summary>
    public static class Analytics
    {
        /// <summary>An engine preference: the report of a session that was paused and may never go on.</summary>
        public const string SaveGameplayAnalytics = "SaveGameplayAnalytics";

        public static readonly string MiniGameStart = Name("gp", "miniGameStart");
        public static readonly string MiniGameFinish = Name("gp", "miniGameFinish");
        public static readonly string Instrument = Name("gp", "instrument");
        public static readonly string OpenInfo = Name("sc", "openInfo");
        public static readonly string CloseInfo = Name("sc", "closeInfo");
        public static readonly string OpenSurvey = Name("pu", "openSurvey");
        public static readonly string Gender = Name("pu", "gender");
        public static readonly string Age = Name("pu", "age");
        public static readonly string InterestingThemes = Name("pu", "interestingThemes");
        public static readonly string CloseSurvey = Name("pu", "closeSurvey");
        public static readonly string OpenLogo = Name("sc", "openLogo");
        public static readonly string CloseLogo = Name("sc", "closeLogo");
        public static readonly string Menu = Name("sc", "menu");
        public static readonly string Pagination = Name("sc", "pagination");

        private static string Name(string topic, string action) => new AppAnalyticsKey(topic, action, setStore: true).ToString();
    }
}
