using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

namespace Vuro.ToolKit.Core.Configuration;

/// <summary>An option that nobody changes from afar.</summary>
public sealed class StaticOptions<T>(AnalyticsKey key, T value) : IOptions<T>
{
    public AnalyticsKey Key => key;
    public T Value => value;
    public T DefaultValue => value;
    public bool IsDefaultValue => false;
}
