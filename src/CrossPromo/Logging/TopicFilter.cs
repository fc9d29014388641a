using Vuro.ToolKit.Logging.Core.Enums;

namespace Vuro.ToolKit.CrossPromotion.Logger;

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
