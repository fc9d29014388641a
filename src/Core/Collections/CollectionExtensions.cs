namespace Vuro.ToolKit.Core.Net.Collections;

/// <summary>Searches over lists.</summary>
public static class CollectionExtensions
{
    public static bool None<T>(this IEnumerable<T> items) => !items.Any();

    public static bool IsNullOrEmpty<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this IEnumerable<T>? items) =>
        items == null || !items.Any();

    /// <summary>
    /// The index and value of the smallest metric on the way from one index to another, which may lie before it. The
    /// earlier one wins a tie, and a NaN counts as missing. An empty list gives (-1, NaN).
    /// </summary>
    /// <param name="global">False ends the search in the first valley.</param>
    public static (int Index, float Value) FindMinimum<T>(this IReadOnlyList<T> list, Func<T, float> metric,
        int start = 0, int end = int.MaxValue, bool global = true)
    {
        if (list.Count == 0) return (-1, float.NaN);
        start = Math.Clamp(start, 0, list.Count - 1);
        end = Math.Clamp(end, 0, list.Count - 1);
        var step = end < start ? -1 : 1;
        var best = (Index: start, Value: metric(list[start]));
        for (var i = start; i != end;)
        {
            i += step;
            var value = metric(list[i]);
            if (float.IsNaN(value)) continue;
            if (best.Value <= value && !global) break;
            if (!(best.Value <= value)) best = (i, value);
        }
        return best;
    }

    /// <summary>The lower one of the first valleys before and after an index; of two equal ones the nearer.</summary>
    public static (int Index, float Value) FindMinimum<T>(this IReadOnlyList<T> list, int start, Func<T, float> metric)
    {
        var last = list.Count - 1;
        if (start <= 0) return list.FindMinimum(metric, 0, last, global: false);
        if (start >= last) return list.FindMinimum(metric, last, 0, global: false);
        var down = list.FindMinimum(metric, start, 0, global: false);
        var up = list.FindMinimum(metric, start + 1, last, global: false);
        if (down.Value == up.Value) return start - down.Index < up.Index - start ? down : up;
        return up.Value < down.Value ? up : down;
    }

    /// <summary>Where in a sorted list a key is, or else belongs.</summary>
    /// <param name="comparer">Negative for a key that sorts before the element.</param>
    public static int InsertionSearch<T, TKey>(this IReadOnlyList<T> list, TKey key, Func<TKey, T, int> comparer,
        int indexMin = 0, int indexMax = int.MaxValue)
    {
        var low = Math.Max(indexMin, 0);
        var high = Math.Min(indexMax, list.Count - 1);
        if (high < 0) return 0;
        while (low < high)
        {
            var middle = (low + high) / 2;
            var order = comparer(key, list[middle]);
            if (order == 0) return middle;
            if (order < 0) high = middle - 1;
            else low = middle + 1;
        }
        return comparer(key, list[low]) > 0 ? low + 1 : low;
    }
}
