namespace Vuro.ToolKit.Logging.Core;

/// <summary>Gives each class its log; keep it in a static field.</summary>
public static class LogFactory
{
    /// <param name="tag">Names a channel that filters can silence.</param>
    public static ILog Create(Type type, string? tag = null) => LoggerKernel.Find(type, tag);

    public static ILog CreateFor<T>(string? tag = null) => Create(typeof(T), tag);
}
