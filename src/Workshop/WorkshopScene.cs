namespace Workshop;

/// <param name="Name">What --scene and the console call it.</param>
/// <param name="About">A few words for the list of --help.</param>
public sealed record WorkshopScene(string Name, string About, Action Build)
{
    /// <summary>The game's start arguments without which there is little to see.</summary>
    public string[] Arguments { get; init; } = [];
}
