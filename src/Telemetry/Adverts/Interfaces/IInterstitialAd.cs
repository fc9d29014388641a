namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>A full-screen advert between two screens.</summary>
public interface IInterstitialAd : IAd
{
    void Destroy();
}
