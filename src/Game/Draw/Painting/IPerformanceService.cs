namespace Game;

/// <summary>What this device can bear.</summary>
public interface IPerformanceService
{
    /// <summary>It has little memory: whatever is not in use should be given back.</summary>
    bool NeedUnloadResources { get; }

    /// <summary>The size of paintings against their size on the screen.</summary>
    float PaintableResolutionScale { get; }
}
