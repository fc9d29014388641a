namespace Vuro.ToolKit.Core.Configuration;

/// <summary>A configured value by key.</summary>
public sealed class Options<T>(IConfigurationSource source, AnalyticsKey key, T defaultValue = default!) : ParametersObject<T>(source)
{
    public override AnalyticsKey Key => key;
    public override T DefaultValue => defaultValue;
}
