namespace Vuro.ToolKit.Scenario.Stage;

/// <summary>A command word and the class behind it.</summary>
public sealed class StageInfo
{
    public delegate Stage StageCreator(Stage? parent, ScenarioEntry? source);

    public required StageCreator Creator { get; init; }

    /// <summary>Runs whenever a player starts a script.</summary>
    public Action? OnScenarioInit { get; init; }

    /// <summary>Runs whenever another scene was loaded.</summary>
    public Action? OnLevelWasLoaded { get; init; }

    public string CmdName { get; init; } = "";

    public bool Foldout { get; init; }

    /// <summary>What may follow the word; see <see cref="Utils.StageUsage"/>.</summary>
    public string? Usage { get; init; }

    /// <summary>The component that each target must have.</summary>
    public Type? Targets { get; init; }
}
