namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>One place for adverts.</summary>
public sealed class AdUnitId
{
    public string Id = "";

    /// <summary>Lower ones are tried first.</summary>
    public int Rating;
}
