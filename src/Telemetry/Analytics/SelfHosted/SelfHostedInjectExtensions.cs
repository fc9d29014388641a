/*
 * Two chainable steps of setting up analytics: one binds the self-hosted client, the other
 * registers its bool setting in the builder's container under "self_hosted_config".
 */
using Vuro.ToolKit.Analytics.Inject;
using Vuro.ToolKit.Analytics.SelfHosted.Config;
using Vuro.ToolKit.Core.Configuration.Inject;

namespace Vuro.ToolKit.Analytics.SelfHosted.Inject;

public static class SelfHostedInjectExtensions
{
    public static AnalyticsInject BindSelfHosted(this AnalyticsInject builder) => builder.BindClient<SelfHostedAnalyticsClient>();

    public static AnalyticsInject ConfigureSelfHosted(this AnalyticsInject builder)
    {
        builder.Container.Configure<SelfHostedConfig, bool>("self_hosted_config");
        return builder;
    }
}
