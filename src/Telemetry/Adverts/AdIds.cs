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

/// <summary>One place for adverts.</summary>
public sealed class AdUnitId
{
    public string Id = "";

    /// <summary>Lower ones are tried first.</summary>
    public int Rating;
}
