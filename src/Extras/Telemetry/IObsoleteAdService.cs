using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Vuro.ToolKit.AdvertisementService.Services;

public interface IObsoleteAdService
{
    IAdService DefaultInstance { get; set; }
}
