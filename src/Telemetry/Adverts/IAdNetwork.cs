using Vuro.ToolKit.AdvertisementService.Services;

namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>Somebody who supplies adverts.</summary>
public interface IAdNetwork
{
    /// <summary>No two networks share one.</summary>
    string Alias { get; }

    NetworkStatus Status { get; }

    /// <summary>Starts it; may be tried again after a failure.</summary>
    LoadingTask Initialize(ICommonAdSettings adSettings);

    IAdvertisementFactory AdvertisementFactory { get; }
    IAdUnitConfiguration AdUnitConfiguration { get; }
}

/// <summary>The places that a network fills.</summary>
public interface IAdUnitConfiguration
{
    IEnumerable<AdUnitId> InterstitialIds { get; }
    IEnumerable<AdUnitId> BannerIds { get; }
    IEnumerable<AdUnitId> RewardIds { get; }
}
