using Vuro.ToolKit.Logging.Core.Inject;

namespace Vuro.ToolKit.CrossPromotion.Inject;

/// <summary>Binds filters that silence what is logged about other apps, a topic each.</summary>
public sealed class LoggerFilterInject(LoggerInject logger)
{
    public LoggerFilterInject BindCrossPromoLogFilters(bool enableCrossPromoBundleFilter, bool enablePromoStateFilter,
        bool enableLoadingBundlesFilter, bool enablePromoUsageLogAnimationFilter, bool enableAppsCountriesStateLogFilter)
    {
        if (enableCrossPromoBundleFilter) BindCrossPromoBundlesLogFilter();
        if (enablePromoStateFilter) BindCrossPromoStateLogFilter();
        if (enableLoadingBundlesFilter) BindLoadingBundlesLogFilter();
        if (enablePromoUsageLogAnimationFilter) BindPromoUsageLogAnimationFilter();
        if (enableAppsCountriesStateLogFilter) BindAppsCountriesStateLogFilter();
        return this;
    }

    public LoggerFilterInject BindCrossPromoBundlesLogFilter() => Bind(new CrossPromoBundlesLogFilter());
    public LoggerFilterInject BindCrossPromoStateLogFilter() => Bind(new CrossPromoStateLogFilter());
    public LoggerFilterInject BindLoadingBundlesLogFilter() => Bind(new LoadingBundlesLogFilter());
    public LoggerFilterInject BindPromoUsageLogAnimationFilter() => Bind(new PromoUsageLogAnimationFilter());
    public LoggerFilterInject BindAppsCountriesStateLogFilter() => Bind(new AppsCountriesStateLogFilter());

    private LoggerFilterInject Bind(TopicFilter filter)
    {
        logger.BindFilter(filter);
        return this;
    }
}

public static class LoggerFilterInjectExtension
{
    public static LoggerFilterInject DiCLoggerFilter(this ServiceContainer container) => new(new LoggerInject(container));
}
