using System.Collections;

namespace Vuro.ToolKit.Painting;

/// <summary>The taps of this frame. Each is offered to the objects under it, the topmost first, until one takes it.</summary>
public sealed class PaintableManagerTaps : IReadOnlyList<(Ray Ray, PaintableManagerTaps.IntersectionHandler Callback)>
{
    /// <param name="uv">Where the tap hit the canvas, in 0..1.</param>
    /// <param name="intersectionIndex">Counts the places of one bent object that lie under the tap.</param>
    /// <returns>Whether the tap is used up.</returns>
    public delegate bool IntersectionHandler(Vector2 uv, int paintableIndex, int intersectionIndex);

    private readonly List<(Ray, IntersectionHandler)> taps = [];

    public int Count => taps.Count;
    public (Ray Ray, IntersectionHandler Callback) this[int index] => taps[index];

    public void Add(Ray ray, IntersectionHandler callback) => taps.Add((ray, callback));

    public void Remove(int index)
    {
        if ((uint)index < (uint)taps.Count) taps.RemoveAt(index);
    }

    public void Clear() => taps.Clear();

    public IEnumerator<(Ray Ray, IntersectionHandler Callback)> GetEnumerator() => taps.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
