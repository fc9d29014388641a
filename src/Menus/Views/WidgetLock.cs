namespace Vuro.ToolKit.StandardMenus;

/// <summary>Locks all widgets for as long as anybody holds it. Afterwards they are as they were before the first one came.</summary>
internal static class WidgetLock
{
    private static readonly HashSet<object> Holders = [];
    private static bool wasLocked;

    static WidgetLock() => StaticState.OnReset(Holders.Clear);

    public static void Hold(object holder, AppState appState)
    {
        if (Holders.Count == 0) wasLocked = appState.lockWidgets;
        Holders.Add(holder);
        appState.lockWidgets = true;
    }

    /// <summary>Does nothing for one that does not hold it.</summary>
    public static void Release(object holder, AppState appState)
    {
        if (Holders.Remove(holder) && Holders.Count == 0) appState.lockWidgets &= wasLocked;
    }
}
