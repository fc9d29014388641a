using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.Core.Net.Collections;

/// <summary>Look-ups that know what to do about a missing key.</summary>
public static class DictionaryExtensions
{
    public static TValue? Get<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue? defaultValue = default) =>
        dictionary.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>The value of the key, or of the default key, which must be there.</summary>
    public static TValue GetWithDefaultKey<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TKey defaultKey) =>
        dictionary.TryGetValue(key, out var value) || dictionary.TryGetValue(defaultKey, out value)
            ? value
            : throw new NullReferenceException(
                $"Unexpected error: instance {dictionary.GetType().Name} doesn't contain default key: {defaultKey}".WithTime());
}
