namespace Vuro.Engine;

/// <summary>Tells the interface what pointers do to it. A scene without one has an interface that only shows.</summary>
public sealed class EventSystem : Behaviour
{
    /// <summary>How many pixels a press may wander and still be a tap.</summary>
    private const float TapRoom = 10;

    private readonly Dictionary<int, PointerEvent> pointers = [];
    private readonly List<SceneObject> over = [];

    public static EventSystem? Current { get; private set; }

    protected internal override void OnEnable()
    {
        Current = this;
        Input.IsOverUI = IsPointerOver;
    }

    protected internal override void OnDisable()
    {
        if (Current != this) return;
        Current = null;
        Input.IsOverUI = null;
    }

    /// <summary>Whether a finger, or the mouse, is over anything of the interface that takes pointers, or barred from all else.</summary>
    public bool IsPointerOver(int pointerId = PointerPoint.MouseId)
    {
        if (TouchBarrier.IsUp) return true;
        if (pointerId == PointerPoint.MouseId) return TouchTarget.At(Input.MousePosition).Element != null;
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].FingerId == pointerId)
                return TouchTarget.At(touches[i].Position).Element != null;
        return false;
    }

    protected internal override void Update()
    {
        var touches = Input.Touches;
        if (touches.Count == 0 || !Input.TouchMovesMouse)
            Step(PointerPoint.MouseId, Input.MousePosition, Input.MouseWentDown(0), Input.MouseWentUp(0), isLeaving: false);
        for (var i = 0; i < touches.Count; i++)
            Step(touches[i].FingerId, touches[i].Position, touches[i].Phase == TouchPhase.Began, touches[i].IsOver, isLeaving: touches[i].IsOver);
    }

    private void Step(int id, Vector2 position, bool wentDown, bool wentUp, bool isLeaving)
    {
        if (!pointers.TryGetValue(id, out var pointer)) pointers[id] = pointer = new PointerEvent { Position = position };
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        pointer.Target = TouchTarget.At(position).Element;
        MoveOver(pointer, pointer.Target);
        if (wentDown) Press(pointer);
        if (pointer.Dragged != null && pointer.Delta != Vector2.Zero) Drag(pointer);
        if (wentUp) Release(pointer);
        if (!isLeaving) return;
        MoveOver(pointer, null);
        pointers.Remove(id);
    }

    private void MoveOver(PointerEvent pointer, SceneObject? target)
    {
        over.Clear();
        for (var t = target?.Transform; t != null; t = t.Parent) over.Add(t.Object);
        for (var i = 0; i < pointer.Over.Count; i++)
            if (!over.Contains(pointer.Over[i]))
                Tell<IPointerExitHandler>(pointer.Over[i], pointer, static (h, p) => h.OnPointerExit(p));
        for (var i = 0; i < over.Count; i++)
            if (!pointer.Over.Contains(over[i]))
                Tell<IPointerEnterHandler>(over[i], pointer, static (h, p) => h.OnPointerEnter(p));
        pointer.Over.Clear();
        pointer.Over.AddRange(over);
    }

    private static void Press(PointerEvent pointer)
    {
        pointer.PressPosition = pointer.Position;
        pointer.IsDragging = false;
        pointer.Pressed = Listener<IPointerDownHandler>(pointer.Target) ?? Listener<IPointerUpHandler>(pointer.Target);
        pointer.Clicked = Listener<IPointerClickHandler>(pointer.Target);
        pointer.Dragged = Listener<IPointerDragHandler>(pointer.Target);
        Tell<IPointerDownHandler>(pointer.Pressed, pointer, static (h, p) => h.OnPointerDown(p));
    }

    private static void Drag(PointerEvent pointer)
    {
        if (!pointer.IsDragging && Vector2.Distance(pointer.Position, pointer.PressPosition) < TapRoom) return;
        pointer.IsDragging = true;
        // Whoever drags the thing around a button does not mean the button.
        if (pointer.Dragged != pointer.Clicked) pointer.Clicked = null;
        Tell<IPointerDragHandler>(pointer.Dragged, pointer, static (h, p) => h.OnPointerDrag(p));
    }

    private static void Release(PointerEvent pointer)
    {
        Tell<IPointerUpHandler>(pointer.Pressed, pointer, static (h, p) => h.OnPointerUp(p));
        if (pointer.Clicked != null && pointer.Clicked == Listener<IPointerClickHandler>(pointer.Target))
            Tell<IPointerClickHandler>(pointer.Clicked, pointer, static (h, p) => h.OnPointerClick(p));
        if (pointer.IsDragging) Tell<IPointerDragEndHandler>(pointer.Dragged, pointer, static (h, p) => h.OnPointerDragEnd(p));
        pointer.Pressed = pointer.Clicked = pointer.Dragged = null;
        pointer.IsDragging = false;
    }

    /// <summary>The nearest object from here upwards that hears such events now.</summary>
    private static SceneObject? Listener<T>(SceneObject? from) where T : class
    {
        for (var t = from?.Transform; t != null; t = t.Parent)
            foreach (var component in t.Object.GetComponents<T>())
                if (component is Component { IsActiveAndEnabled: true })
                    return t.Object;
        return null;
    }

    private static void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        if (target is not { IsAlive: true }) return;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T handler || !components[i].IsActiveAndEnabled) continue;
            try
            {
                tell(handler, pointer);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, components[i]);
            }
        }
    }
}
