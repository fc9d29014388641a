namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>What adverts may show, and to whom.</summary>
public sealed class AdRestrictions
{
    public bool ForChild = true;

    /// <summary>The name of a <see cref="AdvertisementService.Models.DigitalContentLabel"/>.</summary>
    public string ContentRating = "G";

    public bool ForUnderAge = true;
}
