namespace Workshop;

/// <param name="Name">What --scene and the console call it.</param>
/// <param name="About">A few words for the list of --help.</param>
public sealed record WorkshopScene(string Name, string About, Action Build);
