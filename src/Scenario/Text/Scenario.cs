namespace Vuro.ToolKit.Scenario.Utils;

/// <summary>A script held as a tree of lines instead of text.</summary>
public sealed class Scenario : Behaviour
{
    public ScenarioEntry RootEntry = new();

    /// <summary>How an editor shows the tree.</summary>
    public bool CompactView, CdvancedView, Multiline;
}
