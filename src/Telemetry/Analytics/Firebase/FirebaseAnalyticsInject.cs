/*
 * Adds Firebase to the analytics builder. A replacement for LocalFirebaseAnalytics must be bound
 * beforehand. Only the proxy is bound as a client; FirebaseClient is bound as itself, for the
 * proxy to wrap, and so gets each event once.
 */
using Vuro.ToolKit.Analytics.Inject;
using Vuro.ToolKit.Analytics.SelfHosted.Service;

namespace Vuro.ToolKit.Analytics.Firebase.Inject;

public static class FirebaseAnalyticsInject
{
    public static AnalyticsInject BindFirebaseAnalytics(this AnalyticsInject builder)
    {
        var container = builder.Container;
        if (!container.IsBound<IFirebaseAnalytics>()) container.Bind<IFirebaseAnalytics>().To<LocalFirebaseAnalytics>();
        container.Bind<FirebaseClient>().PerRequest();
        container.BindWithInterfaces<FirebaseAnalyticsInstanceIdProvider>();
        return builder.BindAnalyticsId<FirebaseUserInfo>("analytics_id_firebase").BindClient<FirebaseClientWithUserPropertiesProxy>();
    }
}
