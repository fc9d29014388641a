namespace Vuro.Engine;

/// <summary>Told when a pointer comes over its object or one below it.</summary>
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent pointer); }

/// <summary>Told when a pointer leaves its object and all below it.</summary>
public interface IPointerExitHandler { void OnPointerExit(PointerEvent pointer); }

/// <summary>Told of a press on its object, or on one below it that does not listen itself. So are the clicks and drags.</summary>
public interface IPointerDownHandler { void OnPointerDown(PointerEvent pointer); }

/// <summary>Told when the press that began on its object ends, wherever the pointer is by then.</summary>
public interface IPointerUpHandler { void OnPointerUp(PointerEvent pointer); }

/// <summary>Told of a press that began and ended on it.</summary>
public interface IPointerClickHandler { void OnPointerClick(PointerEvent pointer); }

/// <summary>Told in each frame in which a pressed pointer moved, once it has left the place of the press.</summary>
public interface IPointerDragHandler { void OnPointerDrag(PointerEvent pointer); }

/// <summary>Told when such a movement ends.</summary>
public interface IPointerDragEndHandler { void OnPointerDragEnd(PointerEvent pointer); }
