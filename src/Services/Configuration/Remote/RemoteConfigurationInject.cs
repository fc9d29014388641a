using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Core.Engine.Inject;

namespace Vuro.ToolKit.Core.Configuration.Remote.Inject;

public static class InjectExtensions
{
    /// <summary>Ends the chain: binds the remote configuration over all providers bound before it.</summary>
    public static ConfigurationDiBuilder ConfigurePreferencesRemoteConfig(this ConfigurationDiBuilder builder)
    {
        builder.Container.BindServiceStateChangeToken<bool, PreferencesRemoteConfigStateChangeToken>("preferences_remote_state");
        builder.Container.BindWithInterfaces<RemoteConfiguration>();
        builder.Container.Bind<OutdatedSystemInstaller>();
        return builder;
    }
}

/// <summary>Hands the remote configuration to its static face.</summary>
public sealed class OutdatedSystemInstaller(IRemoteConfiguration remoteConfiguration) : IInitializable
{
    public void Initialize() => RemoteConfig.Initialize(remoteConfiguration);
}
