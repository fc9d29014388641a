namespace Vuro.ToolKit.Preferences.Remote.Firebase;

/// <summary>How the provider asks the server.</summary>
public sealed class ProviderConfigurations
{
    /// <summary>Younger values are not fetched again.</summary>
    public TimeSpan FetchTime { get; set; } = TimeSpan.FromHours(12);

    /// <summary>How long to wait for the server before going on with the values at hand.</summary>
    public TimeSpan ThrottledTimeout { get; set; } = TimeSpan.FromSeconds(3);

    public override string ToString() => $"FetchTime: {FetchTime},\tThrottledTimeout: {ThrottledTimeout}";
}
