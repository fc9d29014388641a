namespace Vuro.ToolKit.Scenario.Utils;

/// <summary>A mistake in a script.</summary>
/// <param name="Line">Counted from 1.</param>
public readonly record struct ScenarioProblem(string Script, int Line, string Text)
{
    public override string ToString() => $"{Script}:{Line}: {Text}";
}
