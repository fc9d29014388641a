namespace Vuro.ToolKit.Legacy;

/// <summary>The place for secrets on platforms that have one. This one has none, and keeps nothing.</summary>
public static class KeyChain
{
    public const string DefaultService = "default";

    public static string? GetPrivateString(string keyName, string serviceName = DefaultService) => null;
    public static string? GetSharedString(string keyName, string serviceName = DefaultService) => null;
    public static void SetPrivateString(string keyName, string value, string serviceName = DefaultService) { }
    public static void SetSharedString(string keyName, string value, string serviceName = DefaultService) { }
    public static void DeletePrivateString(string keyName, string serviceName = DefaultService) { }
    public static void DeleteSharedString(string keyName, string serviceName = DefaultService) { }
}
