namespace Game;

/// <summary>Which pop-ups come when; a remote value.</summary>
public sealed class MeetingData
{
    /// <summary>The visits for which there are rules.</summary>
    public MeetingUsedType UsedType = MeetingUsedType.Start;

    public Dictionary<MeetingUsedType, MeetingSettingData>? MeetingSettings;
}

/// <summary>The rule for one kind of visit.</summary>
public sealed class MeetingSettingData
{
    /// <summary>So many times the pop-ups come at all.</summary>
    public int MaxShow = 2;

    /// <summary>The visit on which they first come; 0 for never.</summary>
    public int FirstShow = 1;

    /// <summary>Visits without them between two that have them; 0 for no second time.</summary>
    public int NextShow = 1;

    public UnitType[] Units = [UnitType.Questionnaire];

    /// <param name="visit">Counted from 1.</param>
    /// <param name="shown">How many times the pop-ups have come.</param>
    public bool IsDue(int visit, int shown) =>
        shown < MaxShow && (FirstShow > 0 && visit == FirstShow || NextShow > 0 && (visit - FirstShow) % (NextShow + 1) == 0);
}

/// <summary>How the child came to the home screen.</summary>
[Flags]
public enum MeetingUsedType
{
    /// <summary>Back from somewhere else.</summary>
    None = 0,

    /// <summary>By starting the program.</summary>
    Start = 1,

    /// <summary>Back from drawing or playing.</summary>
    Game = 2,
}
