namespace Vuro.ToolKit.DebugConsole;

/// <summary>The latest lines of the program's log, for the console to show. Lines may come from any thread.</summary>
public sealed class ConsoleLog
{
    private const int MostEntries = 500;

    private readonly Lock gate = new();
    private readonly Queue<EngineLogEntry> entries = new();

    /// <summary>Grows with every line.</summary>
    public int Edition { get; private set; }

    /// <summary>The oldest first.</summary>
    public EngineLogEntry[] Entries
    {
        get
        {
            lock (gate) return [.. entries];
        }
    }

    public void Add(EngineLogEntry entry)
    {
        lock (gate)
        {
            entries.Enqueue(entry);
            if (entries.Count > MostEntries) entries.Dequeue();
            Edition++;
        }
    }
}
