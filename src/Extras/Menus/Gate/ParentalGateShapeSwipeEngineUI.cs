using Vuro.ToolKit.StandardMenus.ParentalGate.Extensions;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>A knob that a finger leads once around a ring, clockwise from the top. Let go, it is back there at once.</summary>
public sealed class ParentalGateShapeSwipeEngineUI : SwipeControl
{
    private const float WholeRing = 360, LeastTurn = 0.1f;

    /// <summary>Lies straight above the middle of this object, as a child of it.</summary>
    public ButtonWidget Knob = null!;

    /// <summary>The middle of the ring, if that is not this object's.</summary>
    public Transform? CircleCenter;

    /// <summary>Shows the degrees.</summary>
    public Label? ProgressText;

    /// <summary>Fills behind the knob.</summary>
    public Picture RadialFilledImage = null!;

    /// <summary>The farthest that the knob follows in one frame, in degrees.</summary>
    public uint MaxStep = 90;

    /// <summary>So near to the start and the end the knob goes there by itself, in degrees.</summary>
    public uint KnobClampPrecision = 10;

    private float radius, knobRadius;
    private bool isSwiping;

    /// <summary>How far the knob has gone, in degrees; the ring shows what is set.</summary>
    public float Progress
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, WholeRing);
            RadialFilledImage.FillAmount = field / WholeRing;
            ProgressText?.Text = field.ToString(System.Globalization.CultureInfo.InvariantCulture);
            var (sin, cos) = MathF.SinCos(field * MathF.PI / 180);
            Knob.Transform.LocalPosition = Knob.Transform.LocalPosition with { X = radius * sin, Y = radius * cos };
        }
    }

    public override void Enable(bool value)
    {
        Knob.EnableTouch(value);
        isSwiping &= value;
    }

    protected override void Wake()
    {
        radius = Knob.Transform.LocalPosition.Y;
        knobRadius = Knob.GetComponent<BoxCollider2D>()!.Size.Length() / 2;
        Knob.MouseDown += _ => isSwiping = true;
        Knob.MouseUp += _ => LetGo();
        Progress = 0;
    }

    protected override void Update()
    {
        if (!isSwiping) return;
        var place = (CircleCenter ?? Transform).InverseTransformPoint(Camera.Main!.ScreenToRay(Input.PointerPosition).Origin);
        var finger = new Vector2(place.X, place.Y);
        if (MathF.Abs(finger.Length() - radius) >= knobRadius) return;
        var turn = MathF.Atan2(finger.X, finger.Y) * 180 / MathF.PI;
        if (MathF.Abs(turn) < LeastTurn) return;
        var angle = (turn + WholeRing) % WholeRing;
        if (angle < KnobClampPrecision) angle = 0;
        else if (angle > WholeRing - KnobClampPrecision) angle = WholeRing;
        // Neither across the ring nor back over its start.
        if (MathF.Abs(angle - Progress) > MaxStep) return;
        Progress = angle;
        if (Progress >= WholeRing) LetGo();
    }

    private void LetGo()
    {
        if (!isSwiping) return;
        isSwiping = false;
        Finish(Progress / WholeRing);
        Progress = 0;
    }
}
