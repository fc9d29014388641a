/*
 * Starts the Google Mobile Ads SDK and turns the answers of its adapters into one NetworkStatus.
 * Execute sends the request configuration before Initialize, since it holds only for what is asked
 * for later. The answer may come on an SDK thread, so the status is volatile and OnInitialized
 * goes through EngineDispatcher.
 */
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.AdvertisementService.AdMob;

/// <summary>Starts the SDK; it is ready when any of the suppliers behind it is.</summary>
public sealed class SdkInitializer(IMobileAds mobileAds) : ISdkInitializer
{
    private readonly ILog log = LogFactory.CreateFor<SdkInitializer>(AdKeys.LogTag);
    private volatile NetworkStatus status = NetworkStatus.Created;

    public event EventHandler? OnInitialized;

    public NetworkStatus Status => status;

    public void Execute(ICommonAdSettings adSettings)
    {
        status = NetworkStatus.InProgressInitialization;
        // Where a setting is off the tag is Unspecified and not False, so the SDK is told nothing
        // about the age.
        mobileAds.SetRequestConfiguration(new RequestConfiguration(
            [.. adSettings.TestDeviceIds, "SIMULATOR"],
            adSettings.ForChild ? AgeTag.True : AgeTag.Unspecified,
            adSettings.ForUnderAge ? AgeTag.True : AgeTag.Unspecified,
            adSettings.ContentRating));
        mobileAds.Initialize(adapters =>
        {
            log.Debug("GoogleAdMob Initialization complete");
            // With no adapters, Any gives false and the status is Broken. It is set before Report,
            // which picks its log level by it, and before the listeners hear.
            status = adapters.Values.Any(static a => a.State == AdapterState.Ready) ? NetworkStatus.IsReady : NetworkStatus.Broken;
            foreach (var (name, adapter) in adapters) Report(name, adapter);
            EngineDispatcher.Dispatch(() => OnInitialized?.Invoke(null, EventArgs.Empty));
        });
    }

    private void Report(string name, AdapterStatus adapter)
    {
        if (status == NetworkStatus.IsReady)
            log.Debug("GoogleAdMob adapter - {0} {1} Description: {2} Latency: {3}", name, adapter.State, adapter.Description, adapter.Latency);
        else
            log.Info("Log Time: {4} GoogleAdMob adapter - {0} {1} Description: {2} Latency: {3}",
                name, adapter.State, adapter.Description, adapter.Latency, Time.Clock.GetUtcNow());
    }
}
