using static Game.NavigatorModule.NavigatorModuleType;

namespace Game;

/// <summary>Counts the visits of the home screen and its pop-ups, across all runs.</summary>
public static class MeetingSystemExtensions
{
    public static MeetingUsedType GetCurrentUsedType(this NavigatorData navigatorData) => navigatorData.PreviousModuleType switch
    {
        null => MeetingUsedType.Start,
        Draw or Play => MeetingUsedType.Game,
        _ => MeetingUsedType.None,
    };

    public static int GetShowCount(this MeetingUsedType usedType) =>
        EnginePreferences.GetInt(Choose(usedType, PrefNames.StartScene.StartShowCount, PrefNames.DrawScene.GameShowCount));

    /// <summary>How many times a rule's pop-ups came.</summary>
    public static int GetMeetingShowCount(this MeetingUsedType usedType) =>
        EnginePreferences.GetInt(Choose(usedType, PrefNames.StartScene.StartMeetingShowCount, PrefNames.DrawScene.GameMeetingShowCount));

    public static void IncrementShowCount(this MeetingUsedType usedType) =>
        Increment(usedType == MeetingUsedType.Start ? PrefNames.StartScene.StartShowCount : PrefNames.DrawScene.GameShowCount);

    public static void IncrementMeetingShowCount(this MeetingUsedType usedType) =>
        Increment(usedType == MeetingUsedType.Start ? PrefNames.StartScene.StartMeetingShowCount : PrefNames.DrawScene.GameMeetingShowCount);

    private static string Choose(MeetingUsedType usedType, string start, string game) => usedType switch
    {
        MeetingUsedType.Start => start,
        MeetingUsedType.Game => game,
        _ => throw new ArgumentOutOfRangeException(nameof(usedType)),
    };

    private static void Increment(string key)
    {
        EnginePreferences.Set(key, EnginePreferences.GetInt(key) + 1);
        EnginePreferences.Save();
    }
}
