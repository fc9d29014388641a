/*
 * Adds ABAnalyticsFirebase to the container and returns the builder for further calls.
 */
using Vuro.ToolKit.Analytics.Inject;

namespace Vuro.Modules.ToolKit.Analytics.Firebase.AB.Inject;

public static class FirebaseAbAnalytisInject
{
    public static AnalyticsInject BindFirebaseAb(this AnalyticsInject builder)
    {
        builder.Container.Bind<ABAnalyticsFirebase>();
        return builder;
    }
}
