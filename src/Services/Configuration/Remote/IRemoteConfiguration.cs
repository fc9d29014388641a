namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>Values that the maker sets on servers, each with a default for when nobody has one.</summary>
public interface IRemoteConfiguration
{
    bool IsInitialized { get; }

    /// <summary>Calls each handler once, at once if everything is ready already.</summary>
    event Action? Initialized;

    /// <summary>A provider has finished its start, well or not.</summary>
    event Action<Source>? ClientInitialized;

    bool IsClientAvailableBy(Source clientSource);
    bool GetBool(AnalyticsKey key, out Source source, bool defaultValue = false, Source targetSource = Source.NoSource);
    int GetInteger(AnalyticsKey key, int defaultValue = 0, Source targetSource = Source.NoSource);
    int GetInteger(AnalyticsKey key, out Source source, int defaultValue = 0, Source targetSource = Source.NoSource);
    string GetString(AnalyticsKey key, string defaultValue = "", Source targetSource = Source.NoSource);
    float GetFloat(AnalyticsKey key, out Source source, float defaultValue = 1, Source targetSource = Source.NoSource);

    /// <summary>Null when there is no such provider, or it has no keys.</summary>
    string[]? GetKeys(Source source);
}
