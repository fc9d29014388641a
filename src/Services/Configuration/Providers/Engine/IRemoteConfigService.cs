namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>The calls that the program makes to the engine vendor's remote-config service.</summary>
public interface IRemoteConfigService
{
    /// <summary>The end of a fetch, on the main thread.</summary>
    event Action<ConfigOrigin>? FetchCompleted;

    /// <summary>Null until the service has values.</summary>
    IRuntimeConfig? AppConfig { get; }

    /// <summary>Chooses among the sets of values that the maker keeps there.</summary>
    void SetEnvironmentId(string environmentId);

    void FetchConfigs<TUser, TApp>(TUser userAttributes, TApp appAttributes);
}
