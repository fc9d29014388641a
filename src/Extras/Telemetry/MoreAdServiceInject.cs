using Vuro.ToolKit.AdvertisementService.Events;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.AdvertisementService.Models.Remotes;
using Vuro.ToolKit.AdvertisementService.Services;
using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Core.Engine.Inject;

namespace Vuro.ToolKit.AdvertisementService.Inject;

/// <summary>What other programs may bind beside the advert service.</summary>
public static class MoreAdServiceInject
{
    /// <summary>Says what holds until remote values come.</summary>
    public static IAdServiceBuilder ConfigureAdService(this IAdServiceBuilder builder,
        MainSettings? defaultMainSettings = null, AdRestrictions? defaultAdRestrictions = null, AdOptionalSettings? defaultAdOptionalSettings = null)
    {
        builder.Container.Configure(AdKeys.RemoteAdMainSettings, defaultMainSettings ?? new());
        builder.Container.Configure(AdKeys.RemoteAdRestrictions, defaultAdRestrictions ?? new());
        builder.Container.Configure(AdKeys.RemoteAdOptionalSettings, defaultAdOptionalSettings ?? new());
        return builder;
    }

    /// <summary>For code that is handed no services.</summary>
    public static IAdServiceBuilder BindLegacyAdService(this IAdServiceBuilder builder)
    {
        builder.Container.BindSingletonBehaviour<ObsoleteAdService>();
        builder.Container.Bind<OutdatedSystemInstaller>();
        return builder;
    }
}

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
