namespace Vuro.ToolKit.Logging.Core.Inject;

public static class LoggingInjectExtension
{
    public static LoggerInject DiLogger(this ServiceContainer container) => new(container);
}
