namespace Vuro.ToolKit.AdvertisementService.Interfaces;

public interface IAdServiceStatus
{
    /// <summary>Whether this program has adverts at all.</summary>
    bool IsEnabled { get; }
}
