using Vuro.ToolKit.Core.Engine;

namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>Tells when a provider has values.</summary>
public abstract class ProviderStateChangeToken : ServiceStateChangeToken<ProviderState>
{
    public void SetState(ProviderState state) => ServiceState = state;

    protected override bool IsInitialized() => ServiceState == ProviderState.Initialized;
}
