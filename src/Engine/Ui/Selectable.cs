namespace Vuro.Engine;

/// <summary>The base of everything that answers to a press; without a class of its own it does nothing.</summary>
public abstract class Selectable : Behaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    public virtual void OnPointerEnter(PointerEvent pointer) { }
    public virtual void OnPointerExit(PointerEvent pointer) { }
    public virtual void OnPointerDown(PointerEvent pointer) { }
    public virtual void OnPointerUp(PointerEvent pointer) { }
}
