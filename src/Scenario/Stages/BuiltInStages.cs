namespace Vuro.ToolKit.Scenario.Stage;

using Vuro.ToolKit.Scenario.Commands;

internal static class BuiltInStages
{
    /// <summary>Every command class of this project.</summary>
    public static readonly Type[] All =
    [
        typeof(StageMacro),
        typeof(StageNested),
        typeof(StageAnim),
        typeof(StageAnimDev),
        typeof(StageAnimspeed),
        typeof(StageClone),
        typeof(StageCloneB),
        typeof(StageComponentsAdd),
        typeof(StageComponentsEnable),
        typeof(StageComponentsRemove),
        typeof(StageDestroy),
        typeof(StageDispatch),
        typeof(ScenarioStagesEnd.StageEnd),
        typeof(StageFilter),
        typeof(StageFixedStep),
        typeof(StageGetParent),
        typeof(StageGetScenario),
        typeof(StageGoto),
        typeof(StageParent),
        typeof(StagePrint),
        typeof(StageSend),
        typeof(StageSetActive),
        typeof(StageSetMouseBtn),
        typeof(StageShowHide),
        typeof(StageSound),
        typeof(StageSoundFade),
        typeof(StageSoundStop),
        typeof(StageSoundvolume),
        typeof(StageSyncTo),
        typeof(StageThrowError),
        typeof(StageTimeScale),
        typeof(StageTouch),
        typeof(StageWait),
    ];
}
