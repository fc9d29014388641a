namespace Vuro.ToolKit.Preferences.Remote.Firebase;

public sealed class FirebaseRemoteConfigStateChangeToken : ProviderStateChangeToken;
