using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Logging.Core;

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

/// <summary>
/// The providers as one: the first in their order that is ready and has a value answers. The whole is ready when the first
/// one that is not broken is, or when all are broken.
/// </summary>
public sealed class RemoteConfiguration : IRemoteConfiguration, IConfigurationSource
{
    private const string NoProviders = "Service configuration incomplete, no configuration providers added, check initialization logic in Installer";

    private readonly ILog log = LogFactory.CreateFor<RemoteConfiguration>("Configuration-ToolKit");
    private readonly IRemoteConfigProvider[] clients;
    private readonly PreferencesRemoteConfigStateChangeToken stateChangeToken;
    private readonly List<Action<Source>> observers = [];
    [Inject(Optional = true)] private readonly ISourceSwitches? switches;

    public RemoteConfiguration(IEnumerable<IRemoteConfigProvider> providers, PreferencesRemoteConfigStateChangeToken token)
    {
        clients = [.. providers];
        stateChangeToken = token;
        foreach (var client in clients)
        {
            client.StateChangeToken.Subscribe((_, _) => FinishInitialization(client));
            client.Update();
        }
        // Nobody else would ever report.
        if (clients.Length == 0) MainThread.Post(CheckInitialization);
    }

    public bool IsInitialized { get; private set; }

    public int ConfigurationVersion { get; private set; }

    public event Action? Initialized
    {
        add
        {
            if (value != null) stateChangeToken.RegisterCallback(value);
        }
        remove { }
    }

    public event Action<Source>? ClientInitialized
    {
        add
        {
            if (value != null) observers.Add(value);
        }
        remove
        {
            if (value != null) observers.Remove(value);
        }
    }

    /// <summary>Asks only the provider of that very source, or else the first that shares a bit with it.</summary>
    public bool IsClientAvailableBy(Source clientSource) =>
        (clients.FirstOrDefault(c => c.Source == clientSource) ?? clients.FirstOrDefault(c => (c.Source & clientSource) != 0))?.ProviderState == ProviderState.Initialized;

    public bool GetBool(AnalyticsKey key, out Source source, bool defaultValue = false, Source targetSource = Source.NoSource) =>
        Get(key, out source, defaultValue, targetSource, static (client, key) => client.GetBool(key));

    public int GetInteger(AnalyticsKey key, int defaultValue = 0, Source targetSource = Source.NoSource) =>
        GetInteger(key, out _, defaultValue, targetSource);

    public int GetInteger(AnalyticsKey key, out Source source, int defaultValue = 0, Source targetSource = Source.NoSource) =>
        Get(key, out source, defaultValue, targetSource, static (client, key) => client.GetInteger(key));

    public string GetString(AnalyticsKey key, string defaultValue = "", Source targetSource = Source.NoSource) =>
        GetString(key, out _, defaultValue, targetSource);

    public string GetString(AnalyticsKey key, out Source source, string defaultValue = "", Source targetSource = Source.NoSource) =>
        Get(key, out source, defaultValue, targetSource, (client, key) => client.GetString(key) ?? defaultValue);

    public float GetFloat(AnalyticsKey key, out Source source, float defaultValue = 1, Source targetSource = Source.NoSource) =>
        Get(key, out source, defaultValue, targetSource, static (client, key) => client.GetFloat(key));

    public string[]? GetKeys(Source source)
    {
        if (clients.FirstOrDefault(c => c.Source == source) is { } client) return client.GetKeys();
        log.Error(NoProviders);
        return null;
    }

    public T? GetValue<T>(AnalyticsKey key) =>
        Find(key, Source.NoSource) is { } client
            ? client.GetValue<T>(key)
            : throw new KeyNotFoundException($"Configuration key: {key} not found from config providers");

    public bool HasValue(AnalyticsKey key) => IsInitialized && Find(key, Source.NoSource) != null;

    private IRemoteConfigProvider? Find(AnalyticsKey key, Source targetSource) =>
        clients.FirstOrDefault(c => (targetSource == Source.NoSource || c.Source == targetSource)
            && c.ProviderState == ProviderState.Initialized && switches?.IsOn(c.Source) != false && c.HasValue(key));

    private T Get<T>(AnalyticsKey key, out Source source, T defaultValue, Source targetSource, Func<IRemoteConfigProvider, AnalyticsKey, T> read)
    {
        try
        {
            if (Find(key, targetSource) is { } client)
            {
                var value = read(client, key);
                source = client.Source;
                return value;
            }
        }
        catch (Exception e)
        {
            log.Error(e, e.Message);
        }
        source = Source.NoSource;
        log.Debug("Source: Default, key: '{0}', value: '{1}', default: '{1}'", key, defaultValue);
        return defaultValue;
    }

    private void FinishInitialization(IRemoteConfigProvider provider)
    {
        ConfigurationVersion++;
        log.Debug("Finish initializing of {0} provider of state {1}", provider.GetType(), provider.ProviderState);
        CheckInitialization();
        foreach (var observer in observers.ToArray())
        {
            try
            {
                observer(provider.Source);
            }
            catch (Exception e)
            {
                log.Error(e, e.Message);
            }
        }
    }

    private void CheckInitialization()
    {
        if (IsInitialized) return;
        if (clients.FirstOrDefault(c => c.ProviderState != ProviderState.Broken) is { } first)
        {
            // A later one that is ready has to wait: this one may have other values for the same keys.
            if (first.ProviderState != ProviderState.Initialized) return;
            log.Debug("Finish initializing RemoteConfig by provider {0} thread {1}", first.GetType(), Environment.CurrentManagedThreadId);
        }
        else
        {
            log.Error("Finish initializing of at least one of registered IRemoteConfig clients");
        }
        log.Debug("Remote services initialize finished");
        IsInitialized = true;
        stateChangeToken.SetState(true);
    }
}

/// <summary>Tells when remote values may be asked for.</summary>
public sealed class PreferencesRemoteConfigStateChangeToken : ServiceStateChangeToken<bool>
{
    public void SetState(bool value) => ServiceState = value;

    public void RegisterCallback(Action action) => Subscribe((_, _) => action());

    protected override bool IsInitialized() => ServiceState;
}

/// <summary>Bound where a developer can silence a source of remote values.</summary>
public interface ISourceSwitches
{
    bool IsOn(Source source);
}
