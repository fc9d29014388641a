using Vuro.ToolKit.AdvertisementService.AdMob.Configurations;
using Vuro.ToolKit.AdvertisementService.AdMob.House;
using Vuro.ToolKit.AdvertisementService.Services;
using Vuro.ToolKit.Core.Configuration.Inject;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Inject;

public static class InjectExtensions
{
    public static IAdServiceBuilder AddGoogleMobileAds(this IAdServiceBuilder service)
    {
        var container = service.Container;
        if (!container.IsBound<IMobileAds>()) container.Bind<IMobileAds>().To<HouseAdverts>();
        container.RegisterAdFactory();
        container.Bind<IAdNetwork>().To<AdMobNetwork>();
        return service;
    }

    /// <summary>For a program that makes adverts without the network.</summary>
    public static ServiceContainer RegisterAdFactory(this ServiceContainer container)
    {
        container.BindWithInterfaces<AdmobAdvertisementFactory>();
        return container;
    }

    /// <param name="defaultAdIds">Hold until remote values name others.</param>
    public static IAdServiceBuilder ConfigureGoogleMobileAds(this IAdServiceBuilder service, AdmobAdIds? defaultAdIds = null)
    {
        service.Container.Configure(AdmobSettings.RemoteAdIds, defaultAdIds ?? new AdmobAdIds());
        return service;
    }
}
