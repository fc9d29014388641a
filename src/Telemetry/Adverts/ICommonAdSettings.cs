namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>The rules for adverts, as the maker and the user's age have them.</summary>
public interface ICommonAdSettings
{
    /// <summary>False during the first starts of the program, if the maker wants it so.</summary>
    bool ReadyToShowAd { get; }

    bool BannerEnable { get; }
    bool InterstitialEnable { get; }
    bool RewardEnable { get; }
    IReadOnlyList<string> TestDeviceIds { get; }
    bool ForChild { get; }
    bool ForUnderAge { get; }
    string ContentRating { get; }

    /// <summary>In seconds.</summary>
    float AdLoadTimeout { get; }

    /// <summary>Counts this start.</summary>
    void Initialize();
}
