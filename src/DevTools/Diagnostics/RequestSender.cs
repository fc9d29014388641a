/*
 * Sends one HTTP request and logs the outcome from its callback: status 200 as debug, any other
 * status as an error.
 */
namespace Vuro.ToolKit.DebugConsole.Features.Internet;

/// <summary>Asks an address and writes into the log whether it answers.</summary>
public static class RequestSender
{
    private static readonly ILog Log = LogFactory.Create(typeof(RequestSender));

    public static void CheckConnection(string url, string message)
    {
        // Covers making and sending the request, so that an address that throws there ends as a
        // log entry and not in the caller.
        try
        {
            new HttpRequest(url).Send(answer =>
            {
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
