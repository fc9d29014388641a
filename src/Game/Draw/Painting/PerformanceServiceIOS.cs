namespace Game;

/// <summary>Phones whose system ends apps that take too much memory: their paintings are as large as it allows.</summary>
public sealed class PerformanceServiceIOS : IPerformanceService
{
    private const float PercentAvailableForApplicationMemory = 0.6f;
    private const float MemoryPerPixelDiagonalAt05Resolution = 0.39f;
    private const float MaxPaintableResolutionScale = 0.5f;
    private const float MinPaintableResolutionScale = 0.25f;

    /// <summary>In megabytes.</summary>
    private const float EnoughMemory = 700;

    public PerformanceServiceIOS()
    {
        var available = Host.Device.MemoryInMegabytes * PercentAvailableForApplicationMemory;
        var diagonal = new Vector2(Screen.Width, Screen.Height).Length();
        var needed = diagonal * MemoryPerPixelDiagonalAt05Resolution;
        NeedUnloadResources = available < EnoughMemory;
        PaintableResolutionScale = Math.Clamp(available / needed * 0.5f, MinPaintableResolutionScale, MaxPaintableResolutionScale);
        EngineLog.Message($"""
            [PerformanceService] ios:
            systemMemory = {Host.Device.MemoryInMegabytes}
            availableMemory = {available}
            screenDiagonal = {diagonal}
            neededMemory = {needed}
            NeedUnloadResources = {NeedUnloadResources}
            PaintableResolutionScale = {PaintableResolutionScale}
            """);
    }

    public bool NeedUnloadResources { get; }
    public float PaintableResolutionScale { get; }
}
