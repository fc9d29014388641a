using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.Core.Configuration.Inject;

public static class ConfigurationExtensions
{
    /// <summary>Everybody who asks for the option gets a new one.</summary>
    public static void ConfigureFromMethod<T>(this ServiceContainer container, Func<IServices, IOptions<T>> factory) =>
        container.Bind<IOptions<T>>().ToFactory(factory).PerRequest();

    extension(AnalyticsKey)
    {
        /// <summary>The store that a build for none in particular goes to.</summary>
        public static QuentaAppStore AutoDetectStore(QuentaAppStore store) => store.AutoDetect();
    }
}
