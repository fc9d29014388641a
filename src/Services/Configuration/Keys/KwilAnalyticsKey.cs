namespace Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

/// <summary>A key of the toolkit.</summary>
public class KwilAnalyticsKey : AnalyticsKey
{
    private const string Module = "kwil";

    public KwilAnalyticsKey(string? topic, string? action) : base(Module, topic, action) { }
    public KwilAnalyticsKey(string? topic, string? action, bool setStore) : base(Module, topic, action, setStore) { }
    public KwilAnalyticsKey(string? topic, string? action, string? store) : base(Module, topic, action, store) { }
}
