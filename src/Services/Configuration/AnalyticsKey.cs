using Vuro.ToolKit.Core.Net.Utils;

namespace Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

/// <summary>
/// The name of an analytics event or of a remote value. Its text joins the parts that are set with "_"; the store is a
/// part of the key but never of its text.
/// </summary>
public class AnalyticsKey : IEquatable<AnalyticsKey>
{
    public const string DefaultStoreValue = "all";
    public const string EmptyParameterValue = "unknown";

    public AnalyticsKey(string? module, string? topic, string? action) : this(module, topic, action, DefaultStoreValue) { }

    public AnalyticsKey(string? module, string? topic, string? action, bool setStore)
        : this(module, topic, action, GetStoreShortName(setStore ? QuentaAppStore.google : QuentaAppStore.std)) { }

    public AnalyticsKey(string? module, string? topic, string? action, string? store)
    {
        Parameters = new string?[NumberOfParameters];
        this[KeyParameters.Module] = OrUnknown(module);
        this[KeyParameters.Store] = OrUnknown(store);
        this[KeyParameters.Topic] = OrUnknown(topic);
        this[KeyParameters.Action] = OrUnknown(action);
    }

    /// <summary>Without parts, for keys that are plain texts.</summary>
    protected AnalyticsKey() { }

    public static int NumberOfParameters => Enum<KeyParameters>.Count;

    /// <summary>One text, or none, for each of <see cref="KeyParameters"/>; null for a plain text.</summary>
    public string?[]? Parameters { get; }

    public string? Topic => Parameters?[(int)KeyParameters.Topic];
    public string? Action => Parameters?[(int)KeyParameters.Action];

    private string? this[KeyParameters parameter] { set => Parameters![(int)parameter] = value; }

    public static string GetStoreShortName(QuentaAppStore store) => store switch
    {
        QuentaAppStore.apple => "app",
        QuentaAppStore.google => "goo",
        QuentaAppStore.amazon => "ama",
        _ => DefaultStoreValue,
    };

    /// <summary>The text of a key, for callers that need no more.</summary>
    public static string Create(AnalyticsKey key) => key.ToString();

    public static AnalyticsKey Create((string Module, string Topic, string Action, string Store) parts) => parts switch
    {
        ("kwil", var topic, var action, "") => new KwilAnalyticsKey(topic, action),
        ("kwil", var topic, var action, var store) => new KwilAnalyticsKey(topic, action, store),
        ("app", var topic, var action, "") => new AppAnalyticsKey(topic, action),
        ("app", var topic, var action, var store) => new AppAnalyticsKey(topic, action, store),
        ("legacy", var text, _, _) => new LegacyAnalyticsKey(text),
        (var module, var topic, var action, "") => new AnalyticsKey(module, topic, action),
        var (module, topic, action, store) => new AnalyticsKey(module, topic, action, store),
    };

    public virtual AnalyticsKey SetStore(QuentaAppStore store)
    {
        this[KeyParameters.Store] = GetStoreShortName(store);
        return this;
    }

    /// <summary>Always the same store, whatever the build is made for.</summary>
    public virtual AnalyticsKey SetStore() => SetStore(QuentaAppStore.google);

    public virtual AnalyticsKey SetCountry(string? countryCode)
    {
        this[KeyParameters.Country] = countryCode;
        return this;
    }

    public virtual AnalyticsKey MarkAsTest()
    {
        this[KeyParameters.Mode] = "test";
        return this;
    }

    public virtual string ToStringWithoutStore() =>
        string.Join('_', Parameters!.Where((part, i) => i != (int)KeyParameters.Store && !string.IsNullOrEmpty(part)));

    public override string ToString() => ToStringWithoutStore();

    /// <summary>All parts count, the class of the key does not.</summary>
    public bool Equals(AnalyticsKey? other) =>
        other != null && (Parameters != null && other.Parameters != null
            ? Parameters.AsSpan().SequenceEqual(other.Parameters)
            : Parameters == other.Parameters && ToString() == other.ToString());

    public override bool Equals(object? obj) => Equals(obj as AnalyticsKey);

    public override int GetHashCode() => ToString().GetHashCode();

    private static string OrUnknown(string? value) => string.IsNullOrEmpty(value) ? EmptyParameterValue : value;
}

/// <summary>The parts of an <see cref="AnalyticsKey"/>, in the order of its text.</summary>
public enum KeyParameters { Mode = 0, Module = 1, Store = 2, Topic = 3, Action = 4, Lang = 5, Country = 6 }

/// <summary>A key of the toolkit.</summary>
public class KwilAnalyticsKey : AnalyticsKey
{
    private const string Module = "kwil";

    public KwilAnalyticsKey(string? topic, string? action) : base(Module, topic, action) { }
    public KwilAnalyticsKey(string? topic, string? action, bool setStore) : base(Module, topic, action, setStore) { }
    public KwilAnalyticsKey(string? topic, string? action, string? store) : base(Module, topic, action, store) { }
}

/// <summary>A key of the game.</summary>
public class AppAnalyticsKey : AnalyticsKey
{
    private const string Module = "app";

    public AppAnalyticsKey(string? topic, string? action) : base(Module, topic, action) { }
    public AppAnalyticsKey(string? topic, string? action, bool setStore) : base(Module, topic, action, setStore) { }
    public AppAnalyticsKey(string? topic, string? action, string? store) : base(Module, topic, action, store) { }
}

/// <summary>A key from before there were parts: any text, which nothing can be added to.</summary>
public sealed class LegacyAnalyticsKey(string key) : AnalyticsKey
{
    public override AnalyticsKey SetStore(QuentaAppStore store) => throw new NotSupportedException();
    public override AnalyticsKey SetStore() => throw new NotSupportedException();
    public override AnalyticsKey SetCountry(string? countryCode) => throw new NotSupportedException();
    public override AnalyticsKey MarkAsTest() => throw new NotSupportedException();
    public override string ToStringWithoutStore() => key;
}
