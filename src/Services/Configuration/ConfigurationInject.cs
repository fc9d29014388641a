namespace Vuro.ToolKit.Core.Configuration.Inject;

public static class InjectExtensions
{
    /// <summary>Begins the chain: bind the providers next, in the order of their precedence, and then the source over them.</summary>
    public static ConfigurationDiBuilder BindConfigurationSource(this ServiceContainer container) => new(container);

    public static void Configure<T>(this ServiceContainer container, AnalyticsKey key, T defaultValue = default!) =>
        container.Bind<IOptions<T>>().ToFactory<IOptions<T>>(services => new Options<T>(services.Resolve<IConfigurationSource>(), key, defaultValue));

    /// <summary>Binds an option that is a class of its own, by id.</summary>
    public static void Configure<TImpl, T>(this ServiceContainer container, string configId) where TImpl : ParametersObject<T> =>
        container.Bind<IOptions<T>>().To<TImpl>().WithId(configId);
}

/// <summary>Carries the container along the chain of bindings that make up the configuration.</summary>
public sealed class ConfigurationDiBuilder(ServiceContainer container)
{
    public ServiceContainer Container { get; } = container;
}
