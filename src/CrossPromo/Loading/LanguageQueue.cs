namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The apps that one queue wants for one language, in their order.</summary>
internal sealed class LanguageQueue
{
    private readonly List<CrossItem> items = [];
    private int nextItemIndex;

    public IReadOnlyList<CrossItem> Items => items;

    public void Set(IEnumerable<CrossItem> newItems)
    {
        nextItemIndex = 0;
        items.Clear();
        items.AddRange(newItems.Distinct());
    }

    /// <summary>The first one that is not finished; those before it are not looked at again.</summary>
    public CrossItem? GetNextItem()
    {
        for (; nextItemIndex < items.Count; nextItemIndex++)
            if (!items[nextItemIndex].IsDisposed && !items[nextItemIndex].IsFinished)
                return items[nextItemIndex];
        return null;
    }
}
