/*
 * Holds the records in memory and writes the whole list as JSON to LocalStorage at every change.
 * The constructor reads the list back, and later changes go through Save, which drops expired
 * records before it writes. Records dropped while loading leave the disk only with the next Save.
 */
using Vuro.ToolKit.Analytics.SelfHosted.Service.Models;
using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

/// <summary>Keeps records on the disk until they are taken out or too old.</summary>
public sealed class EventsStorage
{
    private const string EventsSaveKey = "events";

    private readonly ILog log = LogFactory.CreateFor<EventsStorage>();
    private readonly SerializableList<EventInfo> events = [];
    private readonly TimeSpan lifetime;
    private readonly LocalStorage storage;

    public EventsStorage(TimeSpan lifetime, LocalStorage storage)
    {
        this.lifetime = lifetime;
        this.storage = storage;
        if (storage.GetBy(EventsSaveKey) is not { Length: > 0 } text) return;
        try
        {
            events.FromJson(text);
        }
        catch (Exception e)
        {
            log.Error(e, "The stored events cannot be read and are given up: ");
            // Whatever was read before the failure goes too, so the storage starts empty.
            events.Clear();
        }
        DropExpired();
    }

    /// <summary>The oldest first; a list of its own.</summary>
    public IReadOnlyList<EventInfo> Events => [.. events];

    public void Add(EventInfo record)
    {
        events.Add(record);
        Save();
    }

    public void RemoveBy(string id)
    {
        if (events.FindIndex(e => e.Id == id) is var index and >= 0) events.RemoveAt(index);
        Save();
    }

    private void DropExpired()
    {
        // With a lifetime of 3600 s at second 10000, a record stamped 6400 goes and one stamped
        // 6401 stays.
        var oldest = (Time.Clock.GetUtcNow() - lifetime).ToUnixTimeSeconds();
        events.RemoveAll(e => e is null || e.EventTimestamp <= oldest);
    }

    private void Save()
    {
        DropExpired();
        storage.SetBy(EventsSaveKey, events.ToJson());
        storage.Save(noBackupFlag: true);
    }
}
