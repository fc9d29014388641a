namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>Nothing by which the service could choose values for this user or app.</summary>
public struct DefaultAttributes;
