namespace Vuro.ToolKit.Core.Configuration.Remote.Inject;

/// <summary>Hands the remote configuration to its static face.</summary>
public sealed class OutdatedSystemInstaller(IRemoteConfiguration remoteConfiguration) : IInitializable
{
    public void Initialize() => RemoteConfig.Initialize(remoteConfiguration);
}
