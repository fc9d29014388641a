namespace Vuro.ToolKit.Logging.Core.Targets.Exceptions;

public static class ExceptionExtension
{
    /// <summary>The messages and stack traces of an exception and all that caused it, outermost first.</summary>
    public static string ToLogString(this Exception exception) => string.Join(Environment.NewLine,
        Chain(exception).Where(e => !string.IsNullOrWhiteSpace(e.Message)).Select(e => $"{e.Message.Trim()}\r\n\t{e.StackTrace}"));

    private static IEnumerable<Exception> Chain(Exception exception)
    {
        IEnumerable<Exception> causes = exception is AggregateException aggregate ? aggregate.InnerExceptions
            : exception.InnerException is { } inner ? [inner]
            : [];
        return causes.SelectMany(Chain).Prepend(exception);
    }
}
