using Vuro.ToolKit.Logging.Core.Enums;

namespace Vuro.ToolKit.CrossPromotion.Logger;

/// <summary>The topics under which the classes about other apps log; a filter can silence each.</summary>
public static class LogConstants
{
    public const string CrossPromoBundlesLog = "CrossPromoBundlesLog";
    public const string CrossPromoStateLog = "CrossPromoStateLog";
    public const string LoadingBundlesLog = "LoadingBundlesLog";
    public const string PromoUsageLogAnimation = "PromoUsageLogAnimation";
    public const string AppsCountriesStateLog = "AppsCountriesStateLog";
}

/// <summary>Silences one topic of the log.</summary>
public abstract class TopicFilter(string topic) : ILoggerFilter
{
    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => tag != topic;
}

public sealed class CrossPromoBundlesLogFilter() : TopicFilter(LogConstants.CrossPromoBundlesLog);

public sealed class CrossPromoStateLogFilter() : TopicFilter(LogConstants.CrossPromoStateLog);

public sealed class LoadingBundlesLogFilter() : TopicFilter(LogConstants.LoadingBundlesLog);

public sealed class PromoUsageLogAnimationFilter() : TopicFilter(LogConstants.PromoUsageLogAnimation);

public sealed class AppsCountriesStateLogFilter() : TopicFilter(LogConstants.AppsCountriesStateLog);
