namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>The places that a network fills.</summary>
public interface IAdUnitConfiguration
{
    IEnumerable<AdUnitId> InterstitialIds { get; }
    IEnumerable<AdUnitId> BannerIds { get; }
    IEnumerable<AdUnitId> RewardIds { get; }
}
