using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Core.Engine.Inject;

namespace Vuro.ToolKit.Preferences.Remote.Engine.Config.Inject;

public static class InjectExtensions
{
    public static ConfigurationDiBuilder BindEngineRemoteProvider(this ConfigurationDiBuilder builder)
    {
        var container = builder.Container;
        if (!container.IsBound<IRemoteConfigService>()) container.Bind<IRemoteConfigService>().To<LocalRemoteConfigService>();
        container.BindServiceStateChangeToken<ProviderState, EngineRemoteConfigStateChangeToken>("engine_remote_state");
        container.Bind(typeof(IRemoteConfigProvider), typeof(IConfigurationProvider)).ToFactory(services =>
            new EngineRemoteConfigProvider<DefaultAttributes, DefaultAttributes>(
                services.Resolve<EngineRemoteConfigStateChangeToken>(), services.Resolve<IRemoteConfigService>(), default, default));
        return builder;
    }
}
