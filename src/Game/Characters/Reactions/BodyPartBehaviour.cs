using Vuro.ToolKit.LegacyInput;

namespace Game;

/// <summary>A part of an animal that can be tapped and pulled.</summary>
public sealed class BodyPartBehaviour : Component
{
    public enum BodyPart { Head = 0, Body = 1, ArmLeft = 2, ArmRight = 3, LegLeft = 4, LegRight = 5, Tail = 6 }

    public sealed class BodyPartEventArgs(BodyPart bodyPart, bool isDragging = false) : EventArgs
    {
        public BodyPart bodyPart { get; } = bodyPart;
        public bool isDragging { get; } = isDragging;
    }

    public BodyPart bodyPart;

    /// <summary>Pixels of the screen by which a finger may tremble in a tap.</summary>
    private const float _distanceToDrag = 15;

    private bool _isDragging, wasDragged;
    private Vector3 _mousePosition;

    public event EventHandler<BodyPartEventArgs>? BodyPartTouched, BodyPartDragged;

    public void OnMouseDownMT() => (_mousePosition, wasDragged) = (InputMT.mousePosition, false);

    public void OnMouseDragMT()
    {
        if (Vector3.Distance(InputMT.mousePosition, _mousePosition) <= _distanceToDrag || !MouseInCollider()) return;
        _isDragging = wasDragged = true;
        OnDragged(new BodyPartEventArgs(bodyPart, true));
    }

    public void OnMouseUpMT()
    {
        if (_isDragging) EndDrag();
        else if (!wasDragged) OnTouched(new BodyPartEventArgs(bodyPart));
    }

    public void OnMouseExitMT()
    {
        if (_isDragging) EndDrag();
    }

    public void OnTouched(BodyPartEventArgs e) => BodyPartTouched.Raise(this, e);

    public void OnDragged(BodyPartEventArgs e) => BodyPartDragged.Raise(this, e);

    private void EndDrag()
    {
        _isDragging = false;
        OnDragged(new BodyPartEventArgs(bodyPart, false));
    }

    private bool MouseInCollider()
    {
        if (Camera.Main is not { } camera || GetComponent<Collider2D>() is not { } collider) return false;
        var (point, bounds) = (camera.ScreenToWorld(InputMT.mousePosition), collider.Bounds);
        return point.X >= bounds.Min.X && point.X <= bounds.Max.X && point.Y >= bounds.Min.Y && point.Y <= bounds.Max.Y;
    }
}
