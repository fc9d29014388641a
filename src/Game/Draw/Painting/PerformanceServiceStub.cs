namespace Game;

/// <summary>A device with enough of everything.</summary>
public sealed class PerformanceServiceStub : IPerformanceService
{
    public PerformanceServiceStub() => EngineLog.Message(
        $"[PerformanceService] stub:\nNeedUnloadResources = {NeedUnloadResources}\nPaintableResolutionScale = {PaintableResolutionScale}");

    public bool NeedUnloadResources => false;
    public float PaintableResolutionScale => 0.5f;
}
