namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>Where the values come from that the service has after a fetch.</summary>
public enum ConfigOrigin { Default = 0, Cached = 1, Remote = 2 }
