using Vuro.ToolKit.Core.Configuration;

namespace Vuro.ToolKit.AdvertisementService;

/// <summary>The advert services by their types, for code that is handed none.</summary>
public static class AdvertisementServiceLocator
{
    private static readonly Dictionary<Type, object> Services = [];

    static AdvertisementServiceLocator() => StaticState.OnReset(Services.Clear);

    /// <summary>Replaces what was there before.</summary>
    public static void Register<T>(T service) where T : class => Services[typeof(T)] = service;

    /// <summary>Adds one of several; only <see cref="ServicesFor"/> finds them.</summary>
    public static void RegisterForGroup<T>(T service) where T : class
    {
        if (!Services.TryGetValue(typeof(T), out var group)) Services[typeof(T)] = group = new List<T>();
        ((List<T>)group).Add(service);
    }

    public static void Configure<T>(Options<T> options) => Register<IOptions<T>>(options);

    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static T ServiceFor<T>() where T : class => Services.TryGetValue(typeof(T), out var service) ? (T)service
        : throw new InvalidOperationException($"Service {typeof(T)} not found in service locator store");

    public static IReadOnlyList<T> ServicesFor<T>() where T : class => Services.TryGetValue(typeof(T), out var group) ? (List<T>)group : [];
}
