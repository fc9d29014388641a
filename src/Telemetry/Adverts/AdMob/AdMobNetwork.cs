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
        settings.Build();
        var task = new LoadingTask();
        sdk.Execute(adSettings, () => task.Status = sdk.Status == NetworkStatus.IsReady ? InstructionStatus.Completed : InstructionStatus.Faulted);
        return task;
    }
}
