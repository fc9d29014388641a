using Vuro.ToolKit.Analytics;

namespace Game;

/// <summary>Reports what children and parents do in the game. One nested class for each place.</summary>
public static partial class AnalyticsManager
{
    public static class Logo
    {
        public static void SendOpenLogo() => Send(PrefNames.Analytics.OpenLogo);
        public static void SendCloseLogo() => Send(PrefNames.Analytics.CloseLogo);
    }

    public static class InfoMenu
    {
        static InfoMenu() => StaticState.OnReset(static () => (PrevLang, LangChange) = ("", ""));

        /// <summary>The language when the menu was opened.</summary>
        public static string PrevLang { get; set; } = "";

        /// <summary>The language chosen in the menu, if any.</summary>
        public static string LangChange { get; set; } = "";

        public static void SendOpenInfo() => Send(PrefNames.Analytics.OpenInfo);

        public static void SendCloseInfo(string? langChange)
        {
            if (string.IsNullOrEmpty(langChange) || langChange == PrevLang) Send(PrefNames.Analytics.CloseInfo);
            else Send(PrefNames.Analytics.CloseInfo, ("langChange", $"from_{PrevLang}_to_{langChange}"));
        }
    }

    public static class Other
    {
        static Other() => StaticState.OnReset(static () => IsScrollSent = false);

        /// <summary>The home strip reports its first scrolling only.</summary>
        public static bool IsScrollSent { get; set; }

        public static void SendMenu() => Send(PrefNames.Analytics.Menu, ("type", "gameMenu"));
        public static void SendPagination(string type) => Send(PrefNames.Analytics.Pagination, ("type", type));
    }

    private static void Send(string name, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        var all = new Dictionary<string, object?>();
        foreach (var (parameter, value) in parameters) all[parameter] = value;
        AnalyticsService.TrackEvent(name, all);
    }
}
