using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Core.Engine.Inject;

namespace Vuro.ToolKit.Preferences.Remote.Firebase.Inject;

public static class InjectExtensions
{
    public static ConfigurationDiBuilder BindFirebaseRemoteProvider(this ConfigurationDiBuilder builder, ProviderConfigurations providerConfigurations)
    {
        var container = builder.Container;
        if (!container.IsBound<IFirebaseRemoteConfig>()) container.Bind<IFirebaseRemoteConfig>().To<LocalFirebaseRemoteConfig>();
        container.BindServiceStateChangeToken<ProviderState, FirebaseRemoteConfigStateChangeToken>("firebase_remote_state");
        container.BindInstance(providerConfigurations);
        container.Bind(typeof(IRemoteConfigProvider), typeof(IConfigurationProvider)).To<FirebaseRemoteConfigProvider>();
        return builder;
    }
}
