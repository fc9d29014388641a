namespace Vuro.Engine;

/// <summary>
/// Who gets a touch. Of all that lies under a point of the screen, elements of the interface and things with a collider,
/// only what is in front does.
/// </summary>
/// <param name="Element">Hears what pointers do to the interface, or else the nearest listener around it.</param>
/// <param name="Thing">Has the nearest collider; none where something that is no part of it lies in front.</param>
public readonly record struct TouchTarget(SceneObject? Element, SceneObject? Thing)
{
    private static readonly List<Graphic> Hits = [];

    public static TouchTarget At(Vector2 point)
    {
        Canvas.OrderAll();
        for (var i = Camera.All.Count - 1; i >= 0; i--)
        {
            var camera = Camera.All[i];
            if (camera.TargetTexture != null || !camera.PixelRect.Contains(point)) continue;
            var target = Choose(FrontmostGraphic(camera, point), Picking.Raycast(camera.ScreenToRay(point), camera.CullingMask)?.Transform.Object);
            if (target != default || camera.Clear == CameraClear.Color) return target;
        }
        return default;
    }

    /// <summary>All elements that take pointers at a point of the screen, the topmost first.</summary>
    public static void ElementsAt(Vector2 point, List<SceneObject> found)
    {
        Canvas.OrderAll();
        foreach (var renderer in Renderer.Live)
            if (IsHit(renderer, null, point))
                Hits.Add((Graphic)renderer);
        Hits.Sort(static (a, b) => b.SortingOrder.CompareTo(a.SortingOrder));
        found.Clear();
        foreach (var hit in Hits) found.Add(hit.Object);
        Hits.Clear();
    }

    private static TouchTarget Choose(Graphic? graphic, SceneObject? thing)
    {
        // What belongs to no canvas lies behind them all.
        var isElement = thing?.GetComponentInParent<Canvas>() != null;
        if (graphic == null) return new(isElement ? thing : null, thing);
        if (thing == null || graphic.Transform.IsChildOf(thing.Transform)) return new(graphic.Object, thing);
        var isInFront = isElement && thing.GetComponentInParent<RectTransform>() is { } rect && rect.DrawingPlace > graphic.SortingOrder;
        return isInFront ? new(thing, thing) : new(graphic.Object, null);
    }

    private static Graphic? FrontmostGraphic(Camera camera, Vector2 point)
    {
        Graphic? front = null;
        foreach (var renderer in Renderer.Live)
            if (IsHit(renderer, camera, point) && !(front?.SortingOrder > renderer.SortingOrder))
                front = (Graphic)renderer;
        return front;
    }

    private static bool IsHit(Renderer renderer, Camera? seenBy, Vector2 point) =>
        renderer is Graphic { TakesPointers: true } graphic && TouchBarrier.Admits(graphic.Object) &&
        graphic.GetComponentInParent<Canvas>() is { TakesPointers: true, Camera: { } camera } && (seenBy ?? camera) == camera &&
        (camera.CullingMask & 1 << graphic.Object.Layer) != 0 && camera.PixelRect.Contains(point) &&
        graphic.RectTransform.Rect.Contains(graphic.RectTransform.ScreenToLocal(point, camera));
}
