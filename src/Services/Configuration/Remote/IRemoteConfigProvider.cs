namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>A server's values.</summary>
public interface IRemoteConfigProvider : IConfigurationProvider
{
    /// <summary>Values were loaded.</summary>
    event Action<IRemoteConfigProvider>? Updated;

    Source Source { get; }

    /// <summary>Asks for a start; comes once.</summary>
    void Update();

    string? GetString(AnalyticsKey key);
    int GetInteger(AnalyticsKey key);
    float GetFloat(AnalyticsKey key);
    bool GetBool(AnalyticsKey key);
    string[]? GetKeys();
}
