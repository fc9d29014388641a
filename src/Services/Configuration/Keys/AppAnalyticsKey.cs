namespace Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

/// <summary>A key of the game.</summary>
public class AppAnalyticsKey : AnalyticsKey
{
    private const string Module = "app";

    public AppAnalyticsKey(string? topic, string? action) : base(Module, topic, action) { }
    public AppAnalyticsKey(string? topic, string? action, bool setStore) : base(Module, topic, action, setStore) { }
    public AppAnalyticsKey(string? topic, string? action, string? store) : base(Module, topic, action, store) { }
}
