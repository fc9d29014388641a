namespace Vuro.ToolKit.Scenario;

/// <summary>Refers back to its player.</summary>
public sealed class ScenarioPlayerRunner(ScenarioPlayer scenario)
{
    public ScenarioPlayer Scenario { get; } = scenario;
}
