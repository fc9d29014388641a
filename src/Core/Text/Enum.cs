namespace Vuro.ToolKit.Core.Net.Utils;

/// <summary>What an enumeration declares.</summary>
public static class Enum<TEnum> where TEnum : struct, Enum
{
    /// <summary>The number of names; a value with two names counts twice.</summary>
    public static int Count { get; } = Enum.GetNames<TEnum>().Length;

    /// <summary>False for combined flags that have no name of their own.</summary>
    public static bool HasValue(TEnum value) => Enum.IsDefined(value);
}
