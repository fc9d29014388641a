namespace Vuro.ToolKit.Scenario.Stage;

/// <summary>A word that the class answers to.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class StageAttribute(string cmdName) : Attribute
{
    public string CmdName { get; } = cmdName;

    /// <summary>The lines indented under it belong to it: its body, or its targets.</summary>
    public bool Foldout { get; init; }

    /// <summary>What may follow the word; see <see cref="Utils.StageUsage"/>. Without it nothing is checked.</summary>
    public string? Usage { get; init; }

    /// <summary>The component that each target must have; scripts are checked for it.</summary>
    public Type? Targets { get; init; }
}
