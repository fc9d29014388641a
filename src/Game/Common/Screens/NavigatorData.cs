namespace Game;

/// <summary>Where the child is and where it came from, across all loads of the scene.</summary>
public sealed class NavigatorData
{
    /// <summary>None until a second screen was opened.</summary>
    public NavigatorModule.NavigatorModuleType? PreviousModuleType { get; set; }

    /// <summary>None until a screen was opened.</summary>
    public NavigatorModule.NavigatorModuleType? CurrentModuleType { get; set; }
}
