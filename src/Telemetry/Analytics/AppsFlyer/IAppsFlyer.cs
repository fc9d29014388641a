namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>What this program asks of AppsFlyer.</summary>
public interface IAppsFlyer
{
    /// <summary>Its own name for this device.</summary>
    string DeviceId { get; }

    void DisableAdvertisingIdentifiers();
    void SetCustomerUserId(string id);
    void Start();
    void SendEvent(string name, IReadOnlyDictionary<string, string> parameters);
}
