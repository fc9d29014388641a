using Vuro.ToolKit.AdvertisementService.AdMob.Configurations;
using Vuro.ToolKit.AdvertisementService.Services;
using Vuro.ToolKit.Core.Configuration;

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
                begin?.Invoke();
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
