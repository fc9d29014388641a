namespace Vuro.ToolKit.Logging.Core.Interfaces;

/// <summary>
/// The log of one class. Formats are those of <see cref="string.Format(string, object)"/>, always with the invariant
/// culture. Arguments become text only when a line is written at all.
/// </summary>
public interface ILog
{
    void Debug<T>(T message);
    void Debug<T1>(string format, T1 arg1);
    void Debug<T1, T2>(string format, T1 arg1, T2 arg2);
    void Debug<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3);
    void Debug(string format, params object?[] arguments);

    void Info<T>(T message);
    void Info<T1>(string format, T1 arg1);
    void Info<T1, T2>(string format, T1 arg1, T2 arg2);
    void Info<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3);
    void Info(string format, params object?[] arguments);

    void Warning<T1>(string format, T1 arg1);
    void Warning<T1, T2>(string format, T1 arg1, T2 arg2);
    void Warning<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3);
    void Warning(string format, params object?[] arguments);

    void Error<T>(T message);
    void Error<T1>(string format, T1 arg1);
    void Error<T1, T2>(string format, T1 arg1, T2 arg2);
    void Error<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3);
    void Error(string format, params object?[] arguments);

    /// <summary>A line that carries an exception.</summary>
    void Error<T>(Exception exception, T message);

    void LogFormat(LogLevel level, string format, Exception? exception, params object?[] arguments);
}
