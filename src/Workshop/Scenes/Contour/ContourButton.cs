using System.Numerics;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>Does something when the widget on the same object is pressed, and reaches out into the screen while it is chosen.</summary>
public sealed class ContourButton : Behaviour
{
    private const float Further = 0.18f;

    /// <summary>How far its middle is from the side of the screen, in widths of the picture.</summary>
    public float Reach;

    public Action OnPress = static () => { };
    public Func<bool> IsChosen = static () => false;
    private SpriteGUIWidget widget = null!;

    /// <summary>Colours the part of the picture that is made for it.</summary>
    public void Tint(Color color)
    {
        foreach (var drawn in Transform.Find(VectorPicture.TintedPart)!.Object.GetComponentsInChildren<Renderer>()) drawn.Material!.Color = color;
    }

    protected override void Start() => widget = GetComponent<SpriteGUIWidget>()!;

    protected override void Update()
    {
        if (SpriteGUIController.Instance?.ClickedWidget == widget) OnPress();
        var inwards = -MathF.Sign(Transform.Parent!.LocalPosition.X);
        widget.AlignmentOffset = new Vector2(inwards * (IsChosen() ? Reach + Further : Reach), 0);
    }
}
