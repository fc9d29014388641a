namespace Game;

/// <summary>The pop-ups of the home screen. Each is built when it first comes.</summary>
public static class HomePopUps
{
    private const string Privacy = "UI/privacy", FullDisk = "UI/full-disk", Questions = "UI/survey", NarrowQuestions = "UI/survey-narrow";

    public static void RegisterTemplates()
    {
        Resources.RegisterTemplate(Privacy, PrivacyBuilder.Build);
        Resources.RegisterTemplate(FullDisk, static () => FullDiskBuilder.Build("zuna/PRIVACY_KEY", GameColors.Leaf));
        Resources.RegisterTemplate(FullDiskMenuUnit.BeforeTheEnd, static () => FullDiskBuilder.Build("zuna/FULL_CLOSE"));
        Resources.RegisterTemplate(Questions, new SurveyBuilder(isNarrow: false).Build);
        Resources.RegisterTemplate(NarrowQuestions, new SurveyBuilder(isNarrow: true).Build);
    }

    /// <summary>None for one that nobody has a use for.</summary>
    public static MeetingMenuUnit? Find(UnitType type) => type switch
    {
        UnitType.PrivacyBanner when !PrivacyMenuUnit.IsNeeded => null,
        UnitType.PrivacyBanner => Load(Privacy),
        UnitType.FullDisk when !FullDiskMenuUnit.IsNeeded => null,
        UnitType.FullDisk => Load(FullDisk),
        UnitType.Questionnaire => Load(Camera.Main!.Aspect < 1 ? NarrowQuestions : Questions),
        _ => null,
    };

    private static MeetingMenuUnit? Load(string path) => Resources.Load<SceneObject>(path)?.GetComponent<MeetingMenuUnit>();
}
