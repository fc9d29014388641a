/*
 * Sets up analytics on a container through chained calls. DiAnalytics creates the builder, whose
 * constructor binds AnalyticsServiceInstance at once; each further call adds one binding and
 * returns the same builder. Call DiAnalytics once for a container, because every call binds the
 * service again.
 */
namespace Vuro.ToolKit.Analytics.Inject;

public static class AnalyticsInjectExtension
{
    public static AnalyticsInject DiAnalytics(this ServiceContainer container) => new(container);
}

/// <summary>Binds the analytics service and, in the order of the calls, its clients.</summary>
public sealed class AnalyticsInject
{
    public AnalyticsInject(ServiceContainer container)
    {
        Container = container;
        container.BindWithInterfaces<AnalyticsServiceInstance>();
    }

    public ServiceContainer Container { get; }

    public AnalyticsInject BindClient<T>() where T : class, IAnalyticsClient
    {
        Container.Bind<IAnalyticsClient>().To<T>();
        return this;
    }

    public AnalyticsInject BindCommonFilter<T>() where T : class, ICommonAnalyticsFilter
    {
        Container.Bind<ICommonAnalyticsFilter>().To<T>();
        return this;
    }

    /// <summary>
    /// The id is what a constructor names in its Id attribute to get this source, such as
    /// "analytics_id_vuro".
    /// </summary>
    public AnalyticsInject BindAnalyticsId<T>(string id) where T : class, IAnalyticsId
    {
        Container.Bind<IAnalyticsId>().To<T>().WithId(id);
        return this;
    }

    public AnalyticsInject BindSimulated() => BindClient<SimulatedAnalyticsClient>();
}
