namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>Which kinds of adverts there are.</summary>
public sealed class MainSettings
{
    public bool Interstitial;
    public bool Reward;
    public bool Banner;
}

/// <summary>What adverts may show, and to whom.</summary>
public sealed class AdRestrictions
{
    public bool ForChild = true;

    /// <summary>The name of a <see cref="AdvertisementService.Models.DigitalContentLabel"/>.</summary>
    public string ContentRating = "G";

    public bool ForUnderAge = true;
}

/// <summary>When adverts are loaded. Times are seconds.</summary>
public sealed class AdOptionalSettings
{
    /// <summary>The first start of the program that has adverts.</summary>
    public int CountStart;

    public int AdLoadTimeout = 5;

    /// <summary>Devices that get test adverts.</summary>
    public string[] TestIds = [];
}

/// <summary>A key of the toolkit about adverts.</summary>
public sealed class AdvertisementAnalyticsKey(string action) : KwilAnalyticsKey(AdKeys.Topic, action);
