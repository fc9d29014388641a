namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>A strip that stays while the game goes on.</summary>
public interface IBannerAd : IAd, IBannerAdDescription
{
    void Hide();
    void SetPosition(BannerPosition position);
    void SetPosition(int x, int y);
    void Destroy();
}
