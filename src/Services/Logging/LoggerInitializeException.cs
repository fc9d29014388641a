namespace Vuro.ToolKit.Logging.Core.Targets;

public sealed class LoggerInitializeException(string message) : Exception(message);
