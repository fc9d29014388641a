namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>What this program asks of AppsFlyer.</summary>
public interface IAppsFlyer
{
    void DisableAdvertisingIdentifiers();
    void SetCustomerUserId(string id);
    void Start();
    void SendEvent(string name, IReadOnlyDictionary<string, string> parameters);
}
