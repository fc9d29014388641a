namespace Vuro.ToolKit.Core.Engine.Serialization;

/// <summary>
/// A map that settings, scene data and JSON records hold as two arrays, "keys" and "values". Tables stored under the older
/// names "_keys" and "_values" are read, too.
/// </summary>
public class SerializableDictionaryBase<TKey, TValue> : Dictionary<TKey, TValue>, IStorageHooks where TKey : notnull
{
    // In the order in which they are stored; empty but while the map is being stored or loaded.
    [Stored] private TKey[]? keys;
    [Stored] private TValue[]? values;
    [Stored] private TValue[]? _values;
    [Stored] private TKey[]? _keys;

    public SerializableDictionaryBase() { }

    public SerializableDictionaryBase(IDictionary<TKey, TValue> source, IEqualityComparer<TKey>? comparer = null) : base(source, comparer) { }

    public void OnBeforeSerialize()
    {
        keys = Count > 0 ? [.. Keys] : null;
        values = Count > 0 ? [.. Values] : null;
        _values = null;
        _keys = null;
    }

    public void OnAfterDeserialize()
    {
        if ((keys ?? _keys) is { } storedKeys && (values ?? _values) is { } storedValues)
        {
            Clear();
            for (var i = 0; i < storedKeys.Length; i++) this[storedKeys[i]] = i < storedValues.Length ? storedValues[i] : default!;
        }
        keys = _keys = null;
        values = _values = null;
    }
}
