namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>Which kinds of adverts there are.</summary>
public sealed class MainSettings
{
    public bool Interstitial;
    public bool Reward;
    public bool Banner;
}
