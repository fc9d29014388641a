/*
 * Connects classes that log with the kernel. LogFactory asks LoggerKernel.Find for the log of a
 * type and tag; LogSystem is an ILog that adds its source, its tag and a level to each call and
 * passes it to LoggerKernel.Log. No text is formatted here: format and arguments travel on
 * separately, so that a line which is dropped need not be built.
 */
namespace Vuro.ToolKit.Logging.Core;

/// <summary>Gives each class its log; keep it in a static field.</summary>
public static class LogFactory
{
    /// <param name="tag">Names a channel that filters can silence.</param>
    public static ILog Create(Type type, string? tag = null) => LoggerKernel.Find(type, tag);

    /// <summary>
    /// A static class cannot be a type argument; it has to call Create with its typeof instead.
    /// </summary>
    public static ILog CreateFor<T>(string? tag = null) => Create(typeof(T), tag);
}

/// <summary>Hands all lines of one class and tag to the kernel.</summary>
public sealed class LogSystem(Type source, string? tag = null) : ILog
{
    internal string? Tag { get; } = tag;

    /// <summary>
    /// Takes a lone value that is not a string, such as an exception. A lone string goes to the
    /// params overload below, because C# prefers the non-generic method when the parameter types
    /// are equal.
    /// </summary>
    public void Debug<T>(T message) => LoggerKernel.Log(LogLevel.Debug, source, Tag, message);
    public void Debug<T1>(string format, T1 arg1) => LoggerKernel.Log(LogLevel.Debug, source, Tag, format, arg1);
    public void Debug<T1, T2>(string format, T1 arg1, T2 arg2) => LoggerKernel.Log(LogLevel.Debug, source, Tag, format, arg1, arg2);
    public void Debug<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3) => LoggerKernel.Log(LogLevel.Debug, source, Tag, format, arg1, arg2, arg3);
    /// <summary>
    /// Serves four or more arguments, and a lone string with an empty array; the generic overloads
    /// above spare one to three arguments that array.
    /// </summary>
    public void Debug(string format, params object?[] arguments) => LoggerKernel.Log(LogLevel.Debug, source, Tag, format, arguments);

    public void Info<T>(T message) => LoggerKernel.Log(LogLevel.Info, source, Tag, message);
    public void Info<T1>(string format, T1 arg1) => LoggerKernel.Log(LogLevel.Info, source, Tag, format, arg1);
    public void Info<T1, T2>(string format, T1 arg1, T2 arg2) => LoggerKernel.Log(LogLevel.Info, source, Tag, format, arg1, arg2);
    public void Info<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3) => LoggerKernel.Log(LogLevel.Info, source, Tag, format, arg1, arg2, arg3);
    public void Info(string format, params object?[] arguments) => LoggerKernel.Log(LogLevel.Info, source, Tag, format, arguments);

    /// <summary>
    /// Warnings have no overload for a bare value, so the first argument must be a string.
    /// </summary>
    public void Warning<T1>(string format, T1 arg1) => LoggerKernel.Log(LogLevel.Warning, source, Tag, format, arg1);
    public void Warning<T1, T2>(string format, T1 arg1, T2 arg2) => LoggerKernel.Log(LogLevel.Warning, source, Tag, format, arg1, arg2);
    public void Warning<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3) => LoggerKernel.Log(LogLevel.Warning, source, Tag, format, arg1, arg2, arg3);
    public void Warning(string format, params object?[] arguments) => LoggerKernel.Log(LogLevel.Warning, source, Tag, format, arguments);

    public void Error<T>(T message) => LoggerKernel.Log(LogLevel.Error, source, Tag, message);
    public void Error<T1>(string format, T1 arg1) => LoggerKernel.Log(LogLevel.Error, source, Tag, format, arg1);
    public void Error<T1, T2>(string format, T1 arg1, T2 arg2) => LoggerKernel.Log(LogLevel.Error, source, Tag, format, arg1, arg2);
    public void Error<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3) => LoggerKernel.Log(LogLevel.Error, source, Tag, format, arg1, arg2, arg3);
    public void Error(string format, params object?[] arguments) => LoggerKernel.Log(LogLevel.Error, source, Tag, format, arguments);
    /// <summary>
    /// The exception comes first here but goes last to the kernel.
    /// </summary>
    public void Error<T>(Exception exception, T message) => LoggerKernel.Log(LogLevel.Error, source, Tag, message, exception);

    /// <summary>
    /// For callers that hold the level as a value, as EngineLogForwarding does; the exception may
    /// be null.
    /// </summary>
    public void LogFormat(LogLevel level, string format, Exception? exception, params object?[] arguments) =>
        LoggerKernel.Log(level, source, Tag, format, exception, arguments);
}
