using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Vuro.ToolKit.Core.Net.Extensions;

/// <summary>Time stamps in texts, and the choice between texts.</summary>
public static class StringExtensions
{
    private const string TimeFormat = "yyyy.MM.dd HH:mm:ss.fff";

    /// <summary>This text, or the other one if this is missing or empty.</summary>
    [return: NotNullIfNotNull(nameof(another))]
    public static string? Or(this string? text, string? another) => string.IsNullOrEmpty(text) ? another : text;

    /// <summary>The message behind the local time.</summary>
    public static string WithTime(this string? message) => $"{LocalTime}: {message}";

    internal static string LocalTime => Time.Clock.GetLocalNow().ToString(TimeFormat, CultureInfo.InvariantCulture);

    /// <summary>Reads a time stamp as UTC; any other text gives the present time.</summary>
    public static DateTimeOffset ToUtcDateTime(this string? text) =>
        DateTimeOffset.TryParseExact(text, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
            ? time
            : Time.Clock.GetUtcNow();
}
