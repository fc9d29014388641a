/*
 * Keeps the first time of each event name in the storage it is given and answers later calls from
 * there. The constructor saves, but GetTime does not: a new time is written with the next save,
 * which EventsStorage does for each record.
 */
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

/// <summary>Remembers when things first happened, in Unix seconds.</summary>
public sealed class EventTimeTracker
{
    private const string FirstOpenKey = "init_time";
    private const string EventKeyPrefix = "time_";

    private readonly LocalStorage storage;

    public EventTimeTracker(LocalStorage storage)
    {
        this.storage = storage;
        FirstOpenTime = Remember(FirstOpenKey);
        storage.Save(noBackupFlag: true);
    }

    public int FirstOpenTime { get; }

    public int GetTime(string @event) => Remember(EventKeyPrefix + @event);

    private int Remember(string key)
    {
        // A stored 0 counts as not yet known.
        if (storage.GetInt(key) is var known and not 0) return known;
        var now = (int)Time.Clock.GetUtcNow().ToUnixTimeSeconds();
        storage.SetInt(key, now);
        return now;
    }
}
