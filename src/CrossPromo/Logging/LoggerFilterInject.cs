using Vuro.ToolKit.CrossPromotion.Logger;
using Vuro.ToolKit.Logging.Core.Inject;

namespace Vuro.ToolKit.CrossPromotion.Inject;

/// <summary>Binds filters that silence what is logged about other apps, a topic each.</summary>
public sealed class LoggerFilterInject(LoggerInject logger)
{
    public LoggerFilterInject BindCrossPromoLogFilters(bool enableCrossPromoBundleFilter, bool enablePromoStateFilter,
        bool enableLoadingBundlesFilter, bool enablePromoUsageLogAnimationFilter, bool enableAppsCountriesStateLogFilter)
    {
        if (enableCrossPromoBundleFilter) logger.BindFilter(new CrossPromoBundlesLogFilter());
        if (enablePromoStateFilter) logger.BindFilter(new CrossPromoStateLogFilter());
        if (enableLoadingBundlesFilter) logger.BindFilter(new LoadingBundlesLogFilter());
        if (enablePromoUsageLogAnimationFilter) logger.BindFilter(new PromoUsageLogAnimationFilter());
        if (enableAppsCountriesStateLogFilter) logger.BindFilter(new AppsCountriesStateLogFilter());
        return this;
    }
}

public static class LoggerFilterInjectExtension
{
    public static LoggerFilterInject DiCLoggerFilter(this ServiceContainer container) => new(new LoggerInject(container));
}
