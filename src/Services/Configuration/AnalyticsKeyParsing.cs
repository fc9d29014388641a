namespace Vuro.ToolKit.Core.Configuration.AnalyticsKeys.Extensions;

/// <summary>Reads keys from their text.</summary>
public static class StringExtensions
{
    /// <summary>
    /// "module_topic_action" or "module_store_topic_action" of the toolkit or the game; any other text is a legacy key as a whole.
    /// </summary>
    public static (string Module, string Topic, string Action, string Store) AnalyticsKeyParts(this string key) =>
        key.Split('_', StringSplitOptions.RemoveEmptyEntries) switch
        {
            ["kwil" or "app", _, _, _] and [var module, var store, var topic, var action] => (module, topic, action, store),
            ["kwil" or "app", _, _] and [var module, var topic, var action] => (module, topic, action, ""),
            _ => ("legacy", key, "", ""),
        };

    public static AnalyticsKey AsAnalyticsKey(this string key) => AnalyticsKey.Create(key.AnalyticsKeyParts());
}
