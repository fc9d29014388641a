namespace Workshop;

/// <summary>The scenes that only developers see, by the name that --scene takes.</summary>
public static class WorkshopScenes
{
    public static readonly IReadOnlyDictionary<string, Action> All = new Dictionary<string, Action>
    {
    };
}
