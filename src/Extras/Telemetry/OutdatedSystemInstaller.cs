using Vuro.ToolKit.AdvertisementService.Events;
using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Vuro.ToolKit.AdvertisementService.Inject;

/// <summary>Lets older code reach the same services as everybody else.</summary>
public sealed class OutdatedSystemInstaller(
    IAdService adService, ICommonAdSettings adSettings, IAdvertisementEventsService eventsService, IAdServiceStatus adServiceStatus) : IInitializable
{
    public void Initialize()
    {
        AdvertisementServiceLocator.Register(adService);
        AdvertisementServiceLocator.Register(adSettings);
        AdvertisementServiceLocator.Register(eventsService);
        AdvertisementServiceLocator.Register(adServiceStatus);
    }
}
