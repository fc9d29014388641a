namespace Vuro.ToolKit.Logging.Core.Enums;

/// <summary>How much a line matters; higher is more.</summary>
public enum LogLevel { Debug = 0, Info = 1, Warning = 2, Error = 3 }
