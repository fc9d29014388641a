/*
 * Answers remote configuration lookups from a store on this device that the developer edits. The
 * typed getters go through GetValue, which finds the text in Storage and has Convert turn it into
 * the wanted type; SetValue, DeleteKey and Reset change the same store. The store is static and so
 * shared by all instances, while readiness comes from the token given to each. Callers ask
 * HasValue first, since a missing key throws.
 */
using System.Globalization;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

/// <summary>Remote values that a developer sets on this device.</summary>
public interface IDebugRemoteClient
{
    void SetValue(string key, string value);
    void DeleteKey(string key);
    void Reset();
    Dictionary<string, string> GetKeysValues();
}

/// <summary>Answers with the developer's own values, which a file keeps, in place of a server's.</summary>
public class DebugRemoteClient : IRemoteConfigProvider, IDebugRemoteClient
{
    private static LocalStorage? storage;

    private readonly DebugRemoteClientStateChangeToken token;

    /// <summary>
    /// Drops the store at a static reset; the next use of Storage then makes a new one.
    /// </summary>
    static DebugRemoteClient() => StaticState.OnReset(static () => storage = null);

    public DebugRemoteClient(DebugRemoteClientStateChangeToken token)
    {
        this.token = token;
        // Updated is raised when the token's state changes; setting or deleting a value does not
        // raise it here.
        token.Subscribe((_, _) => Updated.Raise(this));
    }

    public virtual event Action<IRemoteConfigProvider>? Updated;

    public virtual Source Source => Source.DebugClient;
    public virtual ProviderState ProviderState => token.ServiceState;
    public virtual IServiceStateChangeToken<ProviderState> StateChangeToken => token;

    /// <summary>
    /// The methods that change values never save by themselves, but rely on autoSave.
    /// </summary>
    private static LocalStorage Storage => storage ??= new LocalStorage("remote_editor", autoSave: true);

    /// <summary>The values are here already.</summary>
    public virtual void Update() { }

    public virtual string? GetString(AnalyticsKey key) => GetValue<string>(key);
    public virtual int GetInteger(AnalyticsKey key) => GetValue<int>(key);
    public virtual float GetFloat(AnalyticsKey key) => GetValue<float>(key);
    public virtual bool GetBool(AnalyticsKey key) => GetValue<bool>(key);

    public virtual string[] GetKeys() => Storage.Keys();

    /// <exception cref="KeyNotFoundException">Ask <see cref="HasValue"/> first.</exception>
    /// <exception cref="FormatException">The text is no such value.</exception>
    public virtual T? GetValue<T>(AnalyticsKey key)
    {
        var name = key.ToStringWithoutStore();
        if (!Storage.HasKey(name)) throw new KeyNotFoundException($"There is no value of the developer's for {name}.");
        try
        {
            return Convert<T>(Storage.GetBy(name) ?? "");
        }
        catch (Exception e)
        {
            // The failure is only noted here; the bare throw passes it on with its stack trace.
            Console.WriteLine(e);
            throw;
        }
    }

    /// <summary>
    /// Has to build the name just as GetValue does, or the check and the read would disagree.
    /// </summary>
    public virtual bool HasValue(AnalyticsKey key) => Storage.HasKey(key.ToStringWithoutStore());

    /// <summary>
    /// The key is stored as given, so a lookup finds it only if it equals the key's
    /// ToStringWithoutStore().
    /// </summary>
    public virtual void SetValue(string key, string value) => Storage.SetBy(key, value);

    public virtual void DeleteKey(string key) => Storage.DeleteKey(key);

    public virtual void Reset() => Storage.Reset();

    public virtual Dictionary<string, string> GetKeysValues() => Storage.Keys().ToDictionary(static k => k, static k => Storage.GetBy(k) ?? "");

    /// <summary>
    /// The invariant culture makes "1.5" the same number on every device. For a bool "true" works,
    /// while "1" throws a FormatException. Types that are not IConvertible, such as arrays, are
    /// read as JSON.
    /// </summary>
    private static T Convert<T>(string text)
    {
        if (typeof(T) == typeof(float) && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return (T)(object)number;
        return typeof(IConvertible).IsAssignableFrom(typeof(T))
            ? (T)System.Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture)
            : JsonValues.Read<T>(text)!;
    }
}

public sealed class DebugRemoteClientStateChangeToken : ProviderStateChangeToken;
