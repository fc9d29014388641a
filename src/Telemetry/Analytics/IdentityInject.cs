/*
 * Registers the user id under the name that SelfHostedAnalyticsClient asks for, and the signer
 * behind a Lazy, so that resolving it, which throws without a key, waits until that client starts.
 */
using Vuro.ToolKit.Analytics.Inject;

namespace Vuro.ToolKit.Core.SelfHosted.Inject;

public static class SelfHostedInjectExtension
{
    public static AnalyticsInject BindVuroAnalyticsId(this AnalyticsInject builder) => builder.BindAnalyticsId<VuroAnalyticsId>("analytics_id_vuro");

    public static AnalyticsInject BindCryptography(this AnalyticsInject builder)
    {
        builder.Container.BindWithInterfaces<DefaultSelfHostedAnalyticsCryptography>();
        builder.Container.Bind<Lazy<IAnalyticsCryptography>>()
            .ToFactory(services => new Lazy<IAnalyticsCryptography>(() => services.Resolve<IAnalyticsCryptography>()));
        return builder;
    }
}
