namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Inject;

/// <summary>Binds what shows touches in screen recordings.</summary>
public sealed class MarketingSettingsInject(ServiceContainer container)
{
    public MarketingSettingsInject BindDefaultMarketingSettings()
    {
        container.Bind<ITouchMarkerSettings>().ToFactory(static _ => TouchMarkerSettings.Load());
        return BindTouchProvider<DefaultMarketingTouchProvider>();
    }

    public MarketingSettingsInject BindTouchProvider<T>() where T : class, IMarketingTouchProvider
    {
        container.Bind<IMarketingTouchProvider>().To<T>().PerRequest();
        return this;
    }

    public MarketingSettingsInject BindTouchInstaller()
    {
        container.Bind<MarketingTouchInstaller>().PerRequest();
        return this;
    }
}

public static class MarketingSettingsInjectExtension
{
    public static MarketingSettingsInject DiMarketingSettings(this ServiceContainer container) => new(container);
}
