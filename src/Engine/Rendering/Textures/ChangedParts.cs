namespace Vuro.Engine;

/// <summary>Remembers which parts of a picture changed lately, each with the number of the change.</summary>
internal sealed class ChangedParts
{
    private const int Most = 8;
    private readonly (long Version, Rect Part)[] latest = new (long, Rect)[Most];
    private int next;

    /// <param name="part">In 0..1 of the picture.</param>
    public void Add(long version, Rect part)
    {
        latest[next] = (version, part);
        next = (next + 1) % Most;
    }

    /// <summary>The part that holds all changes since; all of it when that is longer ago than this remembers.</summary>
    public Rect Since(long version)
    {
        // The place to be filled next holds the oldest.
        if (latest[next].Version > version) return Rect.Unit;
        Rect? all = null;
        foreach (var (changed, part) in latest)
            if (changed > version)
                all = all is { } known ? known.Around(part) : part;
        return all ?? Rect.Unit;
    }
}
