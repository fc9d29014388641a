using Vuro.ToolKit.Analytics.Common;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>What this program asks of AppsFlyer.</summary>
public interface IAppsFlyer
{
    /// <summary>Its own name for this device.</summary>
    string DeviceId { get; }

    void DisableAdvertisingIdentifiers();
    void SetCustomerUserId(string id);

    /// <param name="developerKey">A secret between the maker and AppsFlyer. On Android this and the app's id come with the SDK's own settings.</param>
    void Start(string? developerKey = null, string? appId = null);

    void SendEvent(string name, IReadOnlyDictionary<string, string> parameters);
}

/// <summary>Keeps the reports to itself: in a debug build a line each in the file "attribution.log" of the data folder, and nowhere otherwise.</summary>
public sealed class LocalAppsFlyer : IAppsFlyer
{
    private const string DeviceIdKey = "attribution.deviceId";

    private readonly DebugFile file = new("attribution.log");

    /// <summary>A random one, made when somebody first asks.</summary>
    public string DeviceId
    {
        get
        {
            if (LocalPrefs.GetBy(DeviceIdKey) is { Length: > 0 } known) return known;
            var made = Guid.NewGuid().ToString();
            LocalPrefs.SetBy(DeviceIdKey, made);
            LocalPrefs.Save();
            return made;
        }
    }

    public void DisableAdvertisingIdentifiers() { }
    public void SetCustomerUserId(string id) => file.Add($"user {id}");
    public void Start(string? developerKey = null, string? appId = null) => file.Add($"start {appId}".TrimEnd());
    public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) => file.Add($"event {name} {JsonValues.Write(parameters)}");
}
