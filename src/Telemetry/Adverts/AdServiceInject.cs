/*
 * Binds the adverts into a container through a chain: DiAdService opens it, RegisterDisplayOptions
 * adds the look of the banner, and BindAdService or BindFakeAdService ends it with the service.
 * Both of these go through Bind, so the settings and event handlers are the same and only the
 * service differs. Neither registers display options or networks, so the caller sees to those.
 */
using Vuro.ToolKit.AdvertisementService.Defaults;
using Vuro.ToolKit.AdvertisementService.EventHandlers;
using Vuro.ToolKit.AdvertisementService.Fakes;
using Vuro.ToolKit.AdvertisementService.Services;
using Vuro.ToolKit.AdvertisementService.Settings;

namespace Vuro.ToolKit.AdvertisementService.Inject;

public static class InjectExtensions
{
    public static IAdServiceBuilder DiAdService(this ServiceContainer container) => new AdServiceBuilder(container);

    public static IAdServiceBuilder RegisterDisplayOptions(this IAdServiceBuilder builder, IAdDisplayOptions? displayOptions = null)
    {
        // The expression has the type IAdDisplayOptions in both cases; the default is created, and
        // logs its warning, only when none is given.
        builder.Container.BindInstance(displayOptions ?? new DefaultAdDisplayOptions());
        return builder;
    }

    public static IAdServiceBuilder BindAdService(this IAdServiceBuilder builder) => builder.Bind<AdService>();

    /// <summary>For programs that never have an advert; whoever listens to adverts can do so all the same.</summary>
    public static IAdServiceBuilder BindFakeAdService(this IAdServiceBuilder builder) => builder.Bind<FakeAdService>();

    private static IAdServiceBuilder Bind<T>(this IAdServiceBuilder builder) where T : class, IAdService
    {
        var container = builder.Container;
        container.Bind<ICommonAdSettings>().To<AdSettings>();
        container.Bind<IBannerEventsHandler>().To<BannerEventsHandler>();
        container.Bind<IInterstitialEventsHandler>().To<InterstitialEventsHandler>();
        container.Bind<IRewardEventsHandler>().To<RewardEventsHandler>();
        container.BindInterfaces<AdEventsHandler>();
        container.BindInterfaces<T>();
        return builder;
    }
}
