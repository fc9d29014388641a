namespace Vuro.ToolKit.AdvertisementService.AdMob;

/// <summary>Starts the SDK of a network.</summary>
public interface ISdkInitializer
{
    /// <summary>On the main thread, when the status is final; again after each further start.</summary>
    event EventHandler? OnInitialized;

    NetworkStatus Status { get; }

    void Execute(ICommonAdSettings adSettings);
}
