using System.Globalization;
using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Analytics;

/// <summary>Reports gates that were shown.</summary>
internal static class ParentalGateAnalytics
{
    private static readonly AnalyticsKey OpenEvent = new KwilAnalyticsKey("sk", "openParentalGate"), CloseEvent = new KwilAnalyticsKey("sk", "closeParentalGate");

    public static void SendOpenEvent(string source, ParentalGateLogic logic, string design) =>
        AnalyticsService.TrackEvent(OpenEvent, new Dictionary<string, object?> { ["source"] = source, ["type"] = logic, ["menu"] = design });

    public static void SendCloseEvent(ParentalGateEventArgs args)
    {
        var parameters = new Dictionary<string, object?> { ["attempts"] = args.NumberOfAttempts, ["action"] = args.CloseAction };
        if (Convert.ToString(args.Answer, CultureInfo.InvariantCulture) is { Length: > 0 } age) parameters["age"] = age;
        AnalyticsService.TrackEvent(CloseEvent, parameters);
    }
}
