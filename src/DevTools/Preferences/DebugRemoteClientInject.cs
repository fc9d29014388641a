using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Core.Engine.Inject;

namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

public static class InjectExtensions
{
    /// <summary>Lets the developer's own values answer before all servers: bind it before their providers.</summary>
    public static void BindDebugRemoteClient(this ServiceContainer services)
    {
        services.BindServiceStateChangeToken<ProviderState, DebugRemoteClientStateChangeToken>("debug_remote_state");
        services.Bind(typeof(IRemoteConfigProvider), typeof(IConfigurationProvider), typeof(IDebugRemoteClient)).To<DebugRemoteClient>();
        services.Bind<ISourceSwitches>().To<SourceSwitches>();
    }

    /// <summary>
    /// To be called once the services have started. The developer's values become ready after all others, so that remote
    /// values as a whole are not called ready before the servers have answered.
    /// </summary>
    public static void StartDebugRemoteClient(this ServiceContainer services)
    {
        var token = services.Resolve<DebugRemoteClientStateChangeToken>();
        IRemoteConfigProvider[] others = [.. services.ResolveAll<IRemoteConfigProvider>().Where(static p => p.Source != Source.DebugClient)];
        services.Resolve<IRemoteConfiguration>().ClientInitialized += _ => Check();
        Check();

        void Check()
        {
            if (token.ServiceState == ProviderState.Undefine && Array.TrueForAll(others, static p => p.ProviderState != ProviderState.Undefine))
                token.SetState(ProviderState.Initialized);
        }
    }
}
