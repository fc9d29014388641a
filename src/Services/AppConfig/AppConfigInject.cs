/*
 * Registers the app's configuration with the service container. DiAppConfig wraps the container,
 * and the two Bind methods return the wrapper so that calls can be chained. The settings lead to
 * the brand holder, that to the brand record, and the installer passes the record on to AppConfig.
 */
using Vuro.ToolKit.AppConfiguration.AppScene;
using Vuro.ToolKit.AppConfiguration.Brands;
using Vuro.ToolKit.AppConfiguration.Inject.Factories;
using Vuro.ToolKit.AppConfiguration.Interfaces;

namespace Vuro.ToolKit.AppConfiguration.Inject;

public static class AppConfigInjectExtension
{
    public static AppConfigInject DiAppConfig(this ServiceContainer container) => new(container);
}

public sealed class AppConfigInject(ServiceContainer container)
{
    /// <summary>Binds the record of the brand that <see cref="BindPrjSettings"/> names.</summary>
    public AppConfigInject BindAppConfig()
    {
        // IBrandHolder is resolved when this factory runs, so BindPrjSettings must have supplied
        // it by then.
        container.Bind<IAppBrandConfig>().ToFactory(services => new AppBrandConfigFactory(services.Resolve<IBrandHolder>()).Create());
        container.Bind<OutdatedSystemInstaller>().AtStart();
        return this;
    }

    public AppConfigInject BindPrjSettings()
    {
        container.Bind<PrjSettings>().ToFactory(static _ => PrjSettings.Load().Copy<PrjSettings>()).AtStart();
        container.BindWithInterfaces<BrandHolder>();
        // Creating it at the start also sets AppSettings.instance, which static callers read
        // without asking the container.
        container.Bind<AppSettings>().ToFactory(static services => new AppSettingsFactory(services.Resolve<PrjSettings>()).Create()).AtStart();
        container.Bind<SceneSettings>().ToFactory(static services => new SceneSettingsFactory(services.Resolve<PrjSettings>()).Create()).AtStart();
        container.Bind<AppSceneManager>();
        return this;
    }
}

/// <summary>Hands the brand to its static face.</summary>
public sealed class OutdatedSystemInstaller
{
    /// <summary>
    /// Construction is the whole effect; the object itself keeps nothing.
    /// </summary>
    public OutdatedSystemInstaller(IAppBrandConfig brandConfig) => AppConfig.Init(brandConfig);
}
