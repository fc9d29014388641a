namespace Vuro.ToolKit.Core.Configuration;

/// <summary>Where options get their values from.</summary>
public interface IConfigurationSource
{
    /// <summary>Throws when there is no such value, or when it does not fit.</summary>
    T? GetValue<T>(AnalyticsKey key);

    bool HasValue(AnalyticsKey key);

    /// <summary>Grows each time there may be new values.</summary>
    int ConfigurationVersion { get; }
}
