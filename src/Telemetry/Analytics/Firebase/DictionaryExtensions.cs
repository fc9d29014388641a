/*
 * Turns event parameters into the list that IFirebaseAnalytics.LogEvent takes, with an empty list
 * for null.
 */
using System.Globalization;

namespace Vuro.ToolKit.Analytics.Firebase;

public static class DictionaryExtensions
{
    public static IReadOnlyList<KeyValuePair<string, object>> ToFirebaseFormat(this IDictionary<string, object?>? parameters) =>
        parameters == null ? [] : [.. parameters.Select(static p => CreateFireBaseParameter(p.Key, p.Value))];

    /// <summary>
    /// Values leave as text, long or double: the int 3 becomes 3L, true becomes "True" and null
    /// becomes "null". A parameter with an empty name is called "value".
    /// </summary>
    private static KeyValuePair<string, object> CreateFireBaseParameter(string name, object? value) => new(
        name == "" ? "value" : name,
        value switch
        {
            null => "null",
            int number => (long)number,
            float number => (double)number,
            string or long or double => value,
            _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "null",
        });
}
