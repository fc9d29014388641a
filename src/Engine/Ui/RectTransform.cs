namespace Vuro.Engine;

/// <summary>
/// Gives an object of the interface a rectangle, placed in the rectangle of its parent. It is laid out at once: whatever
/// changes a rectangle also moves all that hangs on it.
/// </summary>
public sealed class RectTransform : Component
{
    private static readonly List<(RectTransform Rect, Vector2 Place)> Held = [];

    [Stored] private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100);

    /// <summary>Among all that canvases hold; what has a higher one lies in front.</summary>
    internal int DrawingPlace;

    /// <summary>Where the lower left corner hangs in the parent's rectangle, in 0..1; a new anchor keeps size and distance.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    /// <summary>Where the upper right corner hangs in the parent's rectangle, in 0..1.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point of the rectangle, in 0..1, that lies at the object's own place and about which it turns.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>How much larger it is than the space between its anchors: its size where both are the same point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    public Vector2 Size
    {
        get => anchorMin == anchorMax ? sizeDelta : (anchorMax - anchorMin) * ParentRect.Size + sizeDelta;
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentRect.Size;
    }

    public float Width { get => Size.X; set => Size = new Vector2(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new Vector2(Size.X, value); }

    /// <summary>In the object's own space, around its pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot * size, size);
        }
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y) - AnchorPoint;
        set => Transform.LocalPosition = new Vector3(AnchorPoint + value, Transform.LocalPosition.Z);
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>The point of this object's plane that a camera shows at a place of the screen.</summary>
    public Vector2 ScreenToLocal(Vector2 point, Camera camera)
    {
        var ray = camera.ScreenToRay(point);
        var (from, way) = (Transform.InverseTransformPoint(ray.Origin), Transform.InverseTransformVector(ray.Direction));
        var hit = way.Z == 0 ? from : from - way * (from.Z / way.Z);
        return new Vector2(hit.X, hit.Y);
    }

    private Rect ParentRect => Transform.Parent?.GetComponent<RectTransform>()?.Rect ?? default;

    private Vector2 AnchorPoint
    {
        get
        {
            var parent = ParentRect;
            return parent.Min + (anchorMin + (anchorMax - anchorMin) * pivot) * parent.Size;
        }
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        Held.Clear();
        Hold(this);
        field = value;
        foreach (var (rect, place) in Held)
        {
            var before = rect.Transform.LocalPosition;
            rect.AnchoredPosition = place;
            // A clip that is moving it goes on from where it belongs now.
            rect.Object.Rest?.Follow(before, rect.Transform.LocalPosition);
        }
        Held.Clear();
    }

    /// <summary>Notes this rectangle and all whose place follows from it, parents first.</summary>
    private static void Hold(RectTransform rect)
    {
        Held.Add((rect, rect.AnchoredPosition));
        var children = rect.Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].GetComponent<RectTransform>() is { } child)
                Hold(child);
    }
}
