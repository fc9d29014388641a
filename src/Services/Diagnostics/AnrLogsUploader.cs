using Vuro.ToolKit.Logging.Core;

namespace Vuro.ToolKit.ANRWatchDog;

/// <summary>Logs, at the start, the report of a run that had hung.</summary>
public sealed class AnrLogsUploader : IInitializable
{
    internal const string Tag = "ToolKit-ANR-Watchdog";

    /// <summary>The report's file; while it is there, the last run had hung.</summary>
    public static string GetAbsoluteLogsPath() => Path.Combine(DataFolder.Path, "log.file");

    public void Initialize()
    {
        var logger = LogFactory.CreateFor<AnrLogsUploader>(Tag);
        var path = GetAbsoluteLogsPath();
        try
        {
            if (!File.Exists(path))
            {
                logger.Debug("Anr log file {0} not found", path);
                return;
            }
            var text = File.ReadAllText(path);
            logger.Error(text);
            File.Delete(path);
            logger.Debug(">>>>>>>>>>> Anr message/n{0}/n>>>>>>>>>>><<<<<<<<<", text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            logger.Error(e, "The report cannot be read or deleted: ");
        }
    }
}
