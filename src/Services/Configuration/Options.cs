namespace Vuro.ToolKit.Core.Configuration;

/// <summary>One value that the maker can change from afar.</summary>
public interface IOptions<out T>
{
    AnalyticsKey Key { get; }
    T Value { get; }
    T DefaultValue { get; }
    bool IsDefaultValue { get; }
}

/// <summary>A configured value by key.</summary>
public sealed class Options<T>(IConfigurationSource source, AnalyticsKey key, T defaultValue = default!) : ParametersObject<T>(source)
{
    public override AnalyticsKey Key => key;
    public override T DefaultValue => defaultValue;
}

/// <summary>
/// A configured value whose subclass fixes key and default. Once found, a value stays; until then the source is asked again
/// only when it may have something new.
/// </summary>
public abstract class ParametersObject<T> : IOptions<T>
{
    [Inject] private readonly IConfigurationSource configurationSource = null!;
    private T? value;
    private int configurationVersion;

    protected ParametersObject() { }

    private protected ParametersObject(IConfigurationSource source) => configurationSource = source;

    public abstract AnalyticsKey Key { get; }
    public abstract T DefaultValue { get; }
    public bool IsDefaultValue { get; private set; } = true;

    public T Value
    {
        get
        {
            if (IsDefaultValue && configurationVersion != configurationSource.ConfigurationVersion) LookUp();
            return IsDefaultValue ? DefaultValue : value!;
        }
    }

    private void LookUp()
    {
        try
        {
            if (configurationSource.HasValue(Key))
            {
                value = configurationSource.GetValue<T>(Key);
                IsDefaultValue = value is null;
            }
        }
        catch (Exception e)
        {
            EngineLog.Error($"[{GetType()},Configuration-ToolKit] Remote, key: '{Key}' has a value that cannot be read: {e.Message}");
        }
        configurationVersion = configurationSource.ConfigurationVersion;
        if (IsDefaultValue)
            EngineLog.Message($"[{GetType()},Configuration-ToolKit] Remote, key: '{Key}' is not found in any of the remote configuration services, return default value: '{DefaultValue}'");
    }
}
