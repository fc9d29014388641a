namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>The provider that a value came from, and a filter on providers; NoSource lets all of them answer.</summary>
public enum Source
{
    NoSource = 0,
    EngineRemoteSettings = 1,
    EngineConfig = 2,
    FirebaseRemoteConfig = 4,

    /// <summary>Shares its bits with two others; stored numbers rely on it.</summary>
    DebugClient = 5,
    DefaultConfig = 8,
}
