using Vuro.ToolKit.Core.Engine;

namespace Vuro.ToolKit.Core.Configuration;

/// <summary>One of the places behind a source. Its values may be asked for only while it is initialised.</summary>
public interface IConfigurationProvider
{
    ProviderState ProviderState { get; }
    IServiceStateChangeToken<ProviderState> StateChangeToken { get; }
    T? GetValue<T>(AnalyticsKey key);
    bool HasValue(AnalyticsKey key);
}

/// <summary>Undefine is still starting; Broken has no values, at least for now.</summary>
public enum ProviderState { Undefine = 0, Initialized = 1, Broken = 2 }
