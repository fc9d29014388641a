using System.Numerics;
using Vuro.ToolKit.LegacyDrawing;
using static Vuro.ToolKit.LegacyDrawing.SpriteGUIWidget;

namespace Workshop;

/// <summary>Does something when the widget on the same object is pressed.</summary>
public sealed class ContourButton : Behaviour
{
    private const float OutOfSight = -0.8f, Quickness = 14, Still = 0.002f;

    /// <summary>
    /// How far its middle is from the side of the screen, in widths of the picture. It slides there, further out while it is
    /// chosen, and away while it is not offered; without a reach it is there or not.
    /// </summary>
    public float? Reach;

    /// <summary>How much further out it is while it is chosen.</summary>
    public float Further = 0.18f;

    public Action OnPress = static () => { };
    public Func<bool> IsChosen = static () => false;

    /// <summary>Whether there is anything to press it for.</summary>
    public Func<bool> IsOffered = static () => true;

    private SpriteGUIWidget widget = null!;
    private float place = OutOfSight;

    /// <summary>Colours the part of the picture that is made for it.</summary>
    public void Tint(Color color)
    {
        foreach (var drawn in Transform.Find(VectorPicture.TintedPart)!.Object.GetComponentsInChildren<Renderer>()) drawn.Material!.Color = color;
    }

    protected override void Start() => widget = GetComponent<SpriteGUIWidget>()!;

    protected override void Update()
    {
        var isOffered = IsOffered();
        widget.CollisionMode = isOffered ? CollisionModes.Geometry : CollisionModes.None;
        if (isOffered && SpriteGUIController.Instance?.ClickedWidget == widget) OnPress();
        if (Reach is { } reach) Slide(!isOffered ? OutOfSight : IsChosen() ? reach + Further : reach);
        else
            foreach (var part in Transform.Children) part.Object.SetActive(isOffered);
    }

    private void Slide(float wanted)
    {
        place = MathF.Abs(wanted - place) < Still ? wanted : Numbers.Lerp(place, wanted, Numbers.Clamp01(Time.Delta * Quickness));
        var inwards = -MathF.Sign(Transform.Parent!.LocalPosition.X);
        widget.AlignmentOffset = new Vector2(inwards * place, 0);
    }
}
