namespace Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

/// <summary>A key from before there were parts: any text, which nothing can be added to.</summary>
public sealed class LegacyAnalyticsKey(string key) : AnalyticsKey
{
    public override AnalyticsKey SetStore(QuentaAppStore store) => throw new NotSupportedException();
    public override AnalyticsKey SetStore() => throw new NotSupportedException();
    public override AnalyticsKey SetCountry(string? countryCode) => throw new NotSupportedException();
    public override AnalyticsKey MarkAsTest() => throw new NotSupportedException();
    public override string ToStringWithoutStore() => key;
}
