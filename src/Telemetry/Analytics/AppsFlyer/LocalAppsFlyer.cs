using Vuro.ToolKit.Analytics.Common;

namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>Keeps the reports to itself: in a debug build a line each in the file "attribution.log" of the data folder, and nowhere otherwise.</summary>
public sealed class LocalAppsFlyer : IAppsFlyer
{
    private readonly DebugFile file = new("attribution.log");

    public void DisableAdvertisingIdentifiers() { }
    public void SetCustomerUserId(string id) => file.Add($"user {id}");
    public void Start() => file.Add("start");
    public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) => file.Add($"event {name} {JsonValues.Write(parameters)}");
}
