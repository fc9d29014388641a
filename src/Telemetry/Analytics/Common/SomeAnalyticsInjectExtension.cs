/*
 * Binds KwilSomeAnalytics with AtStart and returns the container for further calls.
 */
namespace Vuro.ToolKit.Core.Configuration.Analytics.Common;

public static class SomeAnalyticsInjectExtension
{
    public static ServiceContainer BindSomeAnalytics(this ServiceContainer container)
    {
        container.Bind<KwilSomeAnalytics>().AtStart();
        return container;
    }
}
