namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

public sealed class EngineRemoteConfigStateChangeToken : ProviderStateChangeToken;
