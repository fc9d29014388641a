namespace Vuro.ToolKit.Core.Configuration;

/// <summary>One value that the maker can change from afar.</summary>
public interface IOptions<out T>
{
    AnalyticsKey Key { get; }
    T Value { get; }
    T DefaultValue { get; }
    bool IsDefaultValue { get; }
}
