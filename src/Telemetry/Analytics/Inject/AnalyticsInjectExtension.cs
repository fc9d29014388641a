/*
 * Starts the analytics registrations by wrapping the container in a new builder.
 */
namespace Vuro.ToolKit.Analytics.Inject;

public static class AnalyticsInjectExtension
{
    public static AnalyticsInject DiAnalytics(this ServiceContainer container) => new(container);
}
