namespace Vuro.Painting;

/// <summary>One finger on the screen, or the mouse.</summary>
public readonly record struct Pointer(int Id)
{
    public const int MouseId = PointerPoint.MouseId;

    private static readonly List<SceneObject> Hits = [];

    /// <summary>Those that went down in this frame, the mouse first.</summary>
    public static IEnumerable<Pointer> GetPointersDown()
    {
        if (Input.MouseWentDown(0)) yield return new Pointer(MouseId);
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase == TouchPhase.Began)
                yield return new Pointer(Input.Touches[i].FingerId);
    }

    public static Pointer? GetPointerDown()
    {
        foreach (var pointer in GetPointersDown()) return pointer;
        return null;
    }

    public Vector2 ScreenPosition => Id == MouseId ? Input.MousePosition : Touch?.Position ?? Vector2.Zero;

    public bool IsEnd => Id == MouseId ? !Input.IsMouseHeld(0) : Touch is not { IsOver: false };

    public bool IsOverUI => EventSystem.Current?.IsPointerOver(Id) == true;

    public Vector3 GetWorldPosition(Camera camera) => camera.ScreenToWorld(new Vector3(ScreenPosition, 0));

    public Ray GetRay(Camera camera) => camera.ScreenToRay(ScreenPosition);

    /// <summary>True over any of these objects of the interface.</summary>
    public bool IsTouchUISceneObject(params ReadOnlySpan<SceneObject> objects)
    {
        if (EventSystem.Current == null) return false;
        TouchTarget.ElementsAt(ScreenPosition, Hits);
        var isHit = false;
        foreach (var target in objects) isHit |= Hits.Contains(target);
        Hits.Clear();
        return isHit;
    }

    private Touch? Touch
    {
        get
        {
            for (var i = 0; i < Input.Touches.Count; i++)
                if (Input.Touches[i].FingerId == Id)
                    return Input.Touches[i];
            return null;
        }
    }
}
