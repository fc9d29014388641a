/*
 * Requests addresses over HTTP from two console commands and logs whether they answer with status
 * 200. Each command takes its address from a remote value with a built-in fallback and hands it to
 * RequestSender.CheckConnection, with a text that begins the log entry. Execute returns no result;
 * the outcome is found only in the log.
 */
using Vuro.ToolKit.AppConfiguration.Brands;
using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.DebugConsole.Features.Internet;

/// <summary>Whether the internet can be reached; a remote value may name another address.</summary>
[ConsoleCommand("Tools/Check internet connection")]
public sealed class InternetConnectionState : IConsoleCommand
{
    private const string UsualAddress = "https://example.com/";
    private static readonly AnalyticsKey Address = new KwilAnalyticsKey("dc", "internetCheckUrl");

    public void Execute() => RequestSender.CheckConnection(RemoteConfig.GetString(Address, UsualAddress), "Check internet connection");
}

/// <summary>Whether the maker's two containers on the object store answer.</summary>
[ConsoleCommand("Tools/Check ovh connection")]
public sealed class OvhConnectionState : IConsoleCommand
{
    private static readonly AnalyticsKey StoreUrl = new KwilAnalyticsKey("ss", "ovhUrl").SetStore();

    /// <summary>
    /// CheckConnection catches what is thrown while a request is sent, so a failure of the first
    /// check does not keep the second from running.
    /// </summary>
    public void Execute()
    {
        RequestSender.CheckConnection(AddressOf(new ConfigVuro().OvhStorageAccount), "Check ovh VURO connection");
        RequestSender.CheckConnection(AddressOf(new ConfigBrixTessaro().OvhStorageAccount), "Check ovh BRIX connection");
    }

    /// <summary>
    /// Nothing is put between the base and "AUTH_", so the base must bring its own slash: base
    /// "b/", account "a" and container "c" give "b/AUTH_a/c".
    /// </summary>
    private static string AddressOf(string account) =>
        $"{RemoteConfig.GetString(StoreUrl, AppCommonConfig.OvhStorageUrl)}AUTH_{account}/{AppCommonConfig.OvhContainer}";
}

/// <summary>Asks an address and writes into the log whether it answers.</summary>
public static class RequestSender
{
    private static readonly ILog Log = LogFactory.Create(typeof(RequestSender));

    public static void CheckConnection(string url, string message)
    {
        try
        {
            new HttpRequest(url).Send(answer =>
            {
                // Only 200 counts as an answer; a 204 would be logged as an error with its number,
                // and status 0 with an empty code.
                if (answer.StatusCode == 200) Log.Debug(message + " status: OK, for " + url);
                else Log.Error("{0} fail response code: {1}, for {2}", message, answer.StatusCode == 0 ? "" : answer.StatusCode.ToString(), url);
            });
        }
        catch (Exception e)
        {
            Log.Error(message + " fail, for " + url + Environment.NewLine + e.Message);
        }
    }
}
