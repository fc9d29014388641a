namespace Vuro.ToolKit.Scenario.Stage;

using Vuro.ToolKit.Scenario.Commands;

internal static class BuiltInStages
{
    /// <summary>Every command class of this project.</summary>
    public static readonly Type[] All =
    [
        typeof(StageMacro),
        typeof(StageNested),
        typeof(StageDispatch),
        typeof(ScenarioStagesEnd.StageEnd),
        typeof(StageFixedStep),
        typeof(StageGoto),
        typeof(StagePrint),
        typeof(StageSend),
        typeof(StageThrowError),
        typeof(StageTimeScale),
        typeof(StageWait),
    ];
}
