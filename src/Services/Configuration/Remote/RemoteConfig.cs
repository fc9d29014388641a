namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>The remote configuration for code that is handed no services. Not to be used before the services have started.</summary>
public static class RemoteConfig
{
    private static IRemoteConfiguration? remoteConfig;

    static RemoteConfig() => StaticState.OnReset(static () => (remoteConfig, Initialized, ClientInitialized) = (null, null, null));

    /// <summary>Reaches only those who listen when the configuration becomes ready; who may come late asks the service itself.</summary>
    public static event Action? Initialized;

    public static event Action<Source>? ClientInitialized;

    private static IRemoteConfiguration Service => remoteConfig ?? throw new InvalidOperationException("The remote configuration has not started yet.");

    public static void Initialize(IRemoteConfiguration remoteConfiguration)
    {
        remoteConfig = remoteConfiguration;
        remoteConfiguration.Initialized += static () => Initialized.Raise();
        remoteConfiguration.ClientInitialized += static source => ClientInitialized.Raise(source);
    }

    public static bool IsClientAvailableBy(Source clientSource) => Service.IsClientAvailableBy(clientSource);

    public static string[]? GetKeys(Source source) => Service.GetKeys(source);

    public static bool GetBool(AnalyticsKey key, bool defaultValue = false, Source targetSource = Source.NoSource) =>
        Service.GetBool(key, out _, defaultValue, targetSource);

    public static bool GetBool(AnalyticsKey key, out Source source, bool defaultValue = false, Source targetSource = Source.NoSource) =>
        Service.GetBool(key, out source, defaultValue, targetSource);

    public static int GetInteger(AnalyticsKey key, int defaultValue = 0, Source targetSource = Source.NoSource) =>
        Service.GetInteger(key, defaultValue, targetSource);

    public static float GetFloat(AnalyticsKey key, float defaultValue = 1, Source targetSource = Source.NoSource) =>
        Service.GetFloat(key, out _, defaultValue, targetSource);

    public static string GetString(AnalyticsKey key, string defaultValue = "", Source targetSource = Source.NoSource) =>
        Service.GetString(key, defaultValue, targetSource);
}
