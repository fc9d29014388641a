namespace Game;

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
