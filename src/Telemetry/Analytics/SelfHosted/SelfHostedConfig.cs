using Vuro.ToolKit.Core.Configuration;

namespace Vuro.ToolKit.Analytics.SelfHosted.Config;

/// <summary>Whether the maker's own server gets anything.</summary>
public sealed class SelfHostedConfig : ParametersObject<bool>
{
    public override AnalyticsKey Key { get; } = new KwilAnalyticsKey("ca", "analyticsEnabled");
    public override bool DefaultValue => true;
}
