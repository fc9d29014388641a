namespace Vuro.Engine;

/// <summary>
/// A list that may change while it is walked: what is removed is passed over, what is added has its turn in the next walk.
/// A failing item is logged and the walk goes on.
/// </summary>
public sealed class WalkableList<T> where T : class
{
    private readonly List<T?> items = [];
    private int walks, holes;

    public void Add(T item) => items.Add(item);

    public bool Remove(T item)
    {
        var index = items.IndexOf(item);
        if (index < 0) return false;
        if (walks == 0)
        {
            items.RemoveAt(index);
            return true;
        }
        items[index] = null;
        holes++;
        return true;
    }

    public void Clear()
    {
        if (walks == 0)
        {
            items.Clear();
            return;
        }
        for (var i = 0; i < items.Count; i++) items[i] = null;
        holes = items.Count;
    }

    public void Walk(Action<T> action)
    {
        var count = items.Count;
        walks++;
        for (var i = 0; i < count; i++)
            if (items[i] is { } item)
                Guard.Run(item, action);
        walks--;
        if (walks > 0 || holes == 0) return;
        items.RemoveAll(static i => i == null);
        holes = 0;
    }
}
