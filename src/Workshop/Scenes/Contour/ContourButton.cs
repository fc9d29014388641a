using System.Numerics;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>Does something when the widget on the same object is pressed.</summary>
public sealed class ContourButton : Behaviour
{
    private const float Further = 0.18f;

    /// <summary>How far its middle is from the side of the screen, in widths of the picture; while it is chosen, it reaches further.</summary>
    public float? Reach;

    public Action OnPress = static () => { };
    public Func<bool> IsChosen = static () => false;

    /// <summary>It is away while there is nothing to press it for.</summary>
    public Func<bool> IsOffered = static () => true;

    private SpriteGUIWidget widget = null!;

    /// <summary>Colours the part of the picture that is made for it.</summary>
    public void Tint(Color color)
    {
        foreach (var drawn in Transform.Find(VectorPicture.TintedPart)!.Object.GetComponentsInChildren<Renderer>()) drawn.Material!.Color = color;
    }

    protected override void Start() => widget = GetComponent<SpriteGUIWidget>()!;

    protected override void Update()
    {
        var isOffered = IsOffered();
        foreach (var part in Transform.Children) part.Object.SetActive(isOffered);
        widget.CollisionMode = isOffered ? SpriteGUIWidget.CollisionModes.Geometry : SpriteGUIWidget.CollisionModes.None;
        if (isOffered && SpriteGUIController.Instance?.ClickedWidget == widget) OnPress();
        if (Reach is not { } reach) return;
        var inwards = -MathF.Sign(Transform.Parent!.LocalPosition.X);
        widget.AlignmentOffset = new Vector2(inwards * (IsChosen() ? reach + Further : reach), 0);
    }
}
