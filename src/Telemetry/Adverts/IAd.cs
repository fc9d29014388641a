namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>One advert: loaded once, shown, and destroyed when disposed.</summary>
public interface IAd : IDisposable
{
    AdUnitId UnitId { get; }
    string UniqueId { get; }

    /// <summary>Networks change it on threads of their own.</summary>
    AdEntityState AdEntityState { get; }

    /// <summary>The task ends with the advert's fate. Who gives up waiting may still look at the state later.</summary>
    LoadingTask Load(ICommonAdSettings adSettings);

    void Show();
}

/// <summary>How far an advert has come; a destroyed one never comes back.</summary>
public enum AdEntityState { Created = 0, Loading = 1, Loaded = 2, Destroyed = 3 }

/// <summary>A full-screen advert between two screens.</summary>
public interface IInterstitialAd : IAd
{
    void Destroy();
}

/// <summary>A full-screen advert that rewards the one who watches it.</summary>
public interface IRewardAd : IAd;

/// <summary>A strip that stays while the game goes on.</summary>
public interface IBannerAd : IAd, IBannerAdDescription
{
    void Hide();
    void SetPosition(BannerPosition position);
    void SetPosition(int x, int y);
    void Destroy();
}

public interface IBannerAdDescription
{
    BannerAdSize Size { get; }
    BannerPosition Position { get; }
    Color BackgroundColor { get; }
    float HeightInPixels { get; }
    float WidthInPixels { get; }
}
