namespace Vuro.ToolKit.Scenario.Stage;

using Vuro.ToolKit.Scenario.Utils;

/// <summary>The failure of a line; it ends the script that runs it.</summary>
public sealed class ScenarioException(ScenarioEntry line, Exception reason)
    : Exception($"{line.Place}: \"{line.ValueData.Trim()}\" failed: {reason.Message}", reason);
