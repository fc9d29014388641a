namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>Values from local files in place of the server's: "remote/(environment id).json", or else "remote/engine.json".</summary>
public sealed class LocalRemoteConfigService : IRemoteConfigService
{
    private string environmentId = "engine";

    public event Action<ConfigOrigin>? FetchCompleted;

    public IRuntimeConfig? AppConfig { get; private set; }

    public void SetEnvironmentId(string environmentId) => this.environmentId = environmentId;

    public void FetchConfigs<TUser, TApp>(TUser userAttributes, TApp appAttributes) => MainThread.Post(() =>
    {
        var values = LocalValues.Read(environmentId);
        if (values.Count == 0) values = LocalValues.Read("engine");
        AppConfig = values.Count > 0 ? new TextRuntimeConfig(values) : null;
        FetchCompleted?.Invoke(AppConfig != null ? ConfigOrigin.Remote : ConfigOrigin.Default);
    });
}
