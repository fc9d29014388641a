using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

public sealed class DebugRemoteClientStateChangeToken : ProviderStateChangeToken;
