namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>Keeps the reports to itself: a line each in the file "attribution.log" of the data folder.</summary>
public sealed class LocalAppsFlyer : IAppsFlyer
{
    private readonly LineFile file = new("attribution.log");

    public void DisableAdvertisingIdentifiers() { }
    public void SetCustomerUserId(string id) => file.Add($"user {id}");
    public void Start() => file.Add("start");
    public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) => file.Add($"event {name} {JsonValues.Write(parameters)}");
}
