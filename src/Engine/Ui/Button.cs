namespace Vuro.Engine;

/// <summary>A plain button.</summary>
public sealed class Button : Selectable, IPointerClickHandler
{
    public readonly EventList OnClick = new();

    public void OnPointerClick(PointerEvent pointer) => OnClick.Invoke();
}
