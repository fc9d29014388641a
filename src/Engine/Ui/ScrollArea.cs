namespace Vuro.Engine;

/// <summary>Lets a finger push its content to the left and right, on and on; let go, it glides to rest.</summary>
public sealed class ScrollArea : Behaviour, IPointerDownHandler, IPointerDragHandler, IPointerDragEndHandler
{
    /// <summary>Slower than this, in units a second, the content rests, or the finger that pushes it.</summary>
    private const float Rest = 1, FingerRest = 50;

    /// <summary>Seconds that a finger has to get going before another one may take over: two that push together must not hinder each other.</summary>
    private const float Turn = 0.2f;

    /// <summary>The share of its speed that the gliding content keeps in a second.</summary>
    private const float Glide = 0.135f;

    [Stored] private RectTransform? content;
    private Vector2 lastPlace, grip;

    /// <summary>The finger that it follows. Others push it only while that one rests, as a palm does.</summary>
    private PointerEvent? holder;

    private double heldSince;

    /// <summary>What moves. It may leave the area on both sides.</summary>
    public RectTransform? Content
    {
        get => content;
        set
        {
            content = value;
            lastPlace = value?.AnchoredPosition ?? default;
        }
    }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Once a frame in which the content moved, by a finger, by itself or by code.</summary>
    public event Action? Moved;

    /// <summary>Code may move the content then: a finger takes hold of it anew with its next movement.</summary>
    public void StopMovement() => (holder, Velocity) = (null, Vector2.Zero);

    protected internal override void OnEnable() => lastPlace = content?.AnchoredPosition ?? default;

    protected internal override void OnDisable() => StopMovement();

    public void OnPointerDown(PointerEvent pointer) => StopMovement();

    public void OnPointerDrag(PointerEvent pointer)
    {
        if (content == null || holder != null && holder != pointer && (Velocity.Length() > FingerRest || Time.Now - heldSince < Turn)) return;
        // The way up to here was too short to count, and must not show as a jump.
        if (holder != pointer) (grip, heldSince) = (PlaceOf(pointer) - content.AnchoredPosition, Time.Now);
        holder = pointer;
        content.AnchoredPosition = content.AnchoredPosition with { X = PlaceOf(pointer).X - grip.X };
    }

    public void OnPointerDragEnd(PointerEvent pointer)
    {
        if (holder == pointer) holder = null;
    }

    protected internal override void LateUpdate()
    {
        if (content is not { IsAlive: true }) return;
        if (holder == null && Velocity != Vector2.Zero)
        {
            Velocity *= MathF.Pow(Glide, Time.Delta);
            if (Velocity.Length() < Rest) StopMovement();
            content.AnchoredPosition += Velocity * Time.Delta;
        }
        var way = content.AnchoredPosition - lastPlace;
        if (holder != null && Time.Delta > 0) Velocity = Vector2.Lerp(Velocity, way / Time.Delta, MathF.Min(Time.Delta * 10, 1));
        if (way == Vector2.Zero) return;
        lastPlace = content.AnchoredPosition;
        Moved.Raise();
    }

    private Vector2 PlaceOf(PointerEvent pointer) =>
        GetComponentInParent<Canvas>()?.Camera is { } camera && GetComponent<RectTransform>() is { } rect
            ? rect.ScreenToLocal(pointer.Position, camera) : default;
}
