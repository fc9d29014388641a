/*
 * Registers the services that show other apps with a ServiceContainer. A program calls
 * DiCrossPromotion on its container and then picks one of two Bind methods: the real services, or
 * NoOtherApps, which answers the same loader and state interfaces with nothing. Both methods
 * return the object they were called on, so calls can be chained.
 */
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;
using Vuro.ToolKit.CrossPromotion.Service.Internals;

namespace Vuro.ToolKit.CrossPromotion.Inject;

public static class CrossPromotionInjectExtension
{
    /// <summary>
    /// Binds nothing by itself; a Bind method has to follow.
    /// </summary>
    public static CrossPromotionInject DiCrossPromotion(this ServiceContainer container) => new(container);
}

public sealed class CrossPromotionInject(ServiceContainer container)
{
    /// <summary>For a program that shows no other apps.</summary>
    public CrossPromotionInject BindNoOtherApps()
    {
        // NoOtherApps implements ICrossPromoLoader and ICrossPromoState, but not
        // ICrossPromoEvents.
        container.BindInterfaces<NoOtherApps>();
        return this;
    }

    public CrossPromotionInject BindCrossPromotion()
    {
        container.Bind<CPRemoteSettings>();
        container.Bind<CPAnimRemoteSettings>();
        container.Bind<CPIconRemoteSettings>();
        // The factory resolves PrjSettings from the container, so that must be bound elsewhere; it
        // selects the asset for the active platform.
        container.Bind<PromoSettings>().ToFactory(static services => new PromosettingsFactory(services.Resolve<PrjSettings>()).Create()).AtStart();
        container.Bind<CrossBundleProvider>().ToNewObject<CrossBundleProvider>();
        container.Bind<CrossItemLoader>().ToNewObject<CrossItemLoader>();
        container.Bind<AppStoreProxy>().ToNewObject<AppStoreProxy>();
        container.Bind<BannerGallery>().ToNewObject<BannerGallery>();
        container.Bind<CrossPromoConfigCache>();
        container.Bind<ICountryAnalyzer>().To<DeviceCountry>();
        container.Bind<AppsCountriesStateProvider>();
        container.Bind<AppAvailabilityService>().PerRequest();
        container.Bind<CrossPromoConfigUpdater>().PerRequest();
        container.Bind<BundlesConfigUpdater>().PerRequest();
        container.Bind<CrossPromoConfigProvider>();
        container.BindWithInterfaces<CrossPromoEvents>();
        container.BindWithInterfaces<CrossPromoState>();
        container.BindWithInterfaces<CrossPromoLoader>();
        return this;
    }
}
