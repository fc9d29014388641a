namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>The places for adverts that a network knows.</summary>
public class AdIds
{
    /// <summary>The network's name for this program.</summary>
    public string App = "";

    public AdUnitId[] Interstitial = [];
    public AdUnitId[] Banner = [];
    public AdUnitId[] Reward = [];
}
