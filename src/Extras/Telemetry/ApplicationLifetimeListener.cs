namespace Vuro.ToolKit.AdvertisementService.Services;

/// <summary>Tells adverts that the program rests, or goes on.</summary>
public sealed class ApplicationLifetimeListener
{
    /// <summary>True for a pause.</summary>
    public event Action<bool>? Paused;

    public void Pause() => Paused.Raise(true);
    public void Resume() => Paused.Raise(false);
}
