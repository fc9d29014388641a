namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <summary>What the SDK's adverts have in common. Each load ends with one of the first two events.</summary>
public interface IAdView
{
    event Action? AdLoaded;
    event Action<LoadError>? AdFailedToLoad;
    event Action? AdOpening;
    event Action<AdValue>? AdPaid;

    /// <summary>Who delivered the advert.</summary>
    string MediationAdapterClassName { get; }

    void Load(AdRequest request);
    void Show();
    void Destroy();
}
