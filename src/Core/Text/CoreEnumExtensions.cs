namespace Vuro.ToolKit.Core.Net.Extensions;

/// <summary>Enumeration values as texts, and back.</summary>
public static class CoreEnumExtensions
{
    /// <summary>The declared name, or null for a value that has none.</summary>
    public static string? ConvertToString<TEnum>(this TEnum enumValue) where TEnum : struct, Enum => Enum.GetName(enumValue);

    /// <summary>Reads one name, several joined with commas, or a number; a missing or unreadable text gives the default.</summary>
    public static TEnum ConvertToEnum<TEnum>(this string? enumValue, TEnum defaultValue) where TEnum : struct, Enum
    {
        if (string.IsNullOrEmpty(enumValue)) return defaultValue;
        try
        {
            return Enum.Parse<TEnum>(enumValue);
        }
        catch (Exception e) when (e is ArgumentException or OverflowException)
        {
            EngineLog.Message($"Can not convert '{enumValue}' to {typeof(TEnum).FullName} Message:{e.Message}");
            return defaultValue;
        }
    }
}
