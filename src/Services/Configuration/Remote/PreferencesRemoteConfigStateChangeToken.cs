using Vuro.ToolKit.Core.Engine;

namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>Tells when remote values may be asked for.</summary>
public sealed class PreferencesRemoteConfigStateChangeToken : ServiceStateChangeToken<bool>
{
    public void SetState(bool value) => ServiceState = value;

    public void RegisterCallback(Action action) => Subscribe((_, _) => action());

    protected override bool IsInitialized() => ServiceState;
}
