using Vuro.ToolKit.AdvertisementService.AdMob.Configurations;
using Vuro.ToolKit.AdvertisementService.Services;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.AdvertisementService.AdMob;

public sealed class AdMobNetwork(AdmobAdvertisementFactory advertisementFactory, IOptions<AdmobAdIds> adIds, IMobileAds mobileAds) : IAdNetwork
{
    public const string NetworkAlias = "AdMob";

    private readonly AdmobSettings settings = new(adIds);
    private readonly SdkInitializer sdk = new(mobileAds);

    public string Alias => NetworkAlias;
    public NetworkStatus Status => sdk.Status;
    public IAdvertisementFactory AdvertisementFactory => advertisementFactory;
    public IAdUnitConfiguration AdUnitConfiguration => settings;

    /// <summary>The task waits for the SDK, however long that takes.</summary>
    public LoadingTask Initialize(ICommonAdSettings adSettings)
    {
        var task = new InitializationTask(sdk, mobileAds.TakesAnyUnit ? static () => { } : settings.Build);
        sdk.Execute(adSettings);
        return task;
    }

    /// <summary>Ends with the SDK's next report.</summary>
    public sealed class InitializationTask : LoadingTask
    {
        private readonly ISdkInitializer sdk;
        private Action? begin;

        /// <param name="begin">Called when somebody begins to wait.</param>
        public InitializationTask(ISdkInitializer sdk, Action begin)
        {
            (this.sdk, this.begin) = (sdk, begin);
            sdk.OnInitialized += OnInitialized;
        }

        public override bool keepWaiting
        {
            get
            {
                begin.Raise();
                begin = null;
                return base.keepWaiting;
            }
        }

        private void OnInitialized(object? sender, EventArgs e)
        {
            if (sdk.Status is not (NetworkStatus.IsReady or NetworkStatus.Broken)) return;
            sdk.OnInitialized -= OnInitialized;
            Status = sdk.Status == NetworkStatus.IsReady ? InstructionStatus.Completed : InstructionStatus.Faulted;
        }
    }
}

/// <summary>Starts the SDK of a network.</summary>
public interface ISdkInitializer
{
    /// <summary>On the main thread, when the status is final; again after each further start.</summary>
    event EventHandler? OnInitialized;

    NetworkStatus Status { get; }

    void Execute(ICommonAdSettings adSettings);
}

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
        mobileAds.SetRequestConfiguration(new RequestConfiguration(
            [.. adSettings.TestDeviceIds, "SIMULATOR"],
            adSettings.ForChild ? AgeTag.True : AgeTag.Unspecified,
            adSettings.ForUnderAge ? AgeTag.True : AgeTag.Unspecified,
            adSettings.ContentRating));
        mobileAds.Initialize(adapters =>
        {
            log.Debug("GoogleAdMob Initialization complete");
            status = adapters.Values.Any(static a => a.State == AdapterState.Ready) ? NetworkStatus.IsReady : NetworkStatus.Broken;
            foreach (var (name, adapter) in adapters) Report(name, adapter);
            EngineDispatcher.Dispatch(() => OnInitialized.Raise(null, EventArgs.Empty));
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
