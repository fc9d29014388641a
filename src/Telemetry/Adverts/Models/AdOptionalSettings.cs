namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>When adverts are loaded. Times are seconds.</summary>
public sealed class AdOptionalSettings
{
    /// <summary>The first start of the program that has adverts.</summary>
    public int CountStart;

    public int AdLoadTimeout = 5;

    /// <summary>Devices that get test adverts.</summary>
    public string[] TestIds = [];
}
