using System.Numerics;
using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>Shifts its object towards what it looks at, as a pupil moves within an eye, and back a while after that is gone.</summary>
public sealed class Looker : Behaviour
{
    /// <summary>How far away, in the world, something is looked at with the whole shift.</summary>
    public float reactionRange = 100;

    /// <summary>From where the object starts to the middle of its ellipse.</summary>
    public Vector2 initialOffset;

    /// <summary>The ellipse that bounds the shift.</summary>
    public Vector2 axisX = Vector2.UnitX, axisY = Vector2.UnitY;

    /// <summary>The share of the shift for the share of the range; without keys a soft rise.</summary>
    public Curve offsetDependency = new();

    public LookModes lookMode;
    public Transform? lookObject;

    /// <summary>The point looked at within the object.</summary>
    public Vector3 lookPosition;

    /// <summary>How many times as much the old place counts as the new one, frame by frame.</summary>
    public float lookLag = 5;

    /// <summary>Looks at the scripted mouse instead of the real one.</summary>
    public bool UseMouseEmulator = true;

    /// <summary>Seconds for which the last point is held.</summary>
    public float residualTime = 2;

    private double lastObservationTime = -1;
    private Vector3 lastTargetPosition, startingPosition, zeroPosition, previousPosition;
    private Matrix4x4 axes, axesInverse;

    protected override void Start()
    {
        startingPosition = lastTargetPosition = previousPosition = Transform.LocalPosition;
        zeroPosition = startingPosition + new Vector3(initialOffset, 0);
        if (offsetDependency.Keys.Length == 0) offsetDependency = Curve.EaseInOut(0, 0, 1, 1);
        axes = new Matrix4x4(axisX.X, axisX.Y, 0, 0, axisY.X, axisY.Y, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);
        if (!Matrix4x4.Invert(axes, out axesInverse)) axesInverse = default;
    }

    protected override void Update()
    {
        var isLooking = FindTarget();
        var shift = lastTargetPosition - zeroPosition;
        shift.Z = 0;
        if (isLooking) shift = Bound(shift);
        previousPosition = (zeroPosition + shift + previousPosition * lookLag) / (lookLag + 1);
        Transform.LocalPosition = previousPosition;
    }

    /// <summary>False when there has been nothing to look at for long enough to go home.</summary>
    private bool FindTarget()
    {
        if ((FindPointer() ?? FindObject()) is { } point)
        {
            lastTargetPosition = InverseTransformPoint(Transform.Parent, point);
            lastObservationTime = Time.Now;
            return true;
        }
        if (lastObservationTime >= 0 && Time.Now <= lastObservationTime + residualTime) return true;
        lastTargetPosition = startingPosition;
        return false;
    }

    private Vector3? FindPointer()
    {
        if (lookMode == LookModes.Object) return null;
        if (UseMouseEmulator) return MouseEmulator.Instance is { } mouse && mouse.GetButton(0) ? mouse.GetPos() : null;
        return Input.IsMouseHeld(0) ? Camera.Main?.ScreenToWorld(new Vector3(Input.MousePosition, 0)) : null;
    }

    private Vector3? FindObject() =>
        lookMode != LookModes.Mouse && lookObject.IsAlive() ? TransformPoint(lookObject, lookPosition) : null;

    private Vector3 Bound(Vector3 shift)
    {
        var distance = Numbers.Clamp01(TransformDirection(Transform.Parent, shift).Length() / reactionRange);
        var way = Vector3.TransformNormal(Normalize(shift) * distance, axesInverse);
        return Vector3.TransformNormal(Normalize(way) * offsetDependency.Evaluate(distance), axes);
    }

    private static Vector3 Normalize(Vector3 value) => value.LengthSquared() > 1e-10f ? Vector3.Normalize(value) : Vector3.Zero;

    /// <summary>Into the world, turned and scaled but not moved; unchanged without a transform.</summary>
    public static Vector3 TransformDirection(Transform? transform, Vector3 value) => transform.IsAlive() ? transform.TransformVector(value) : value;

    public static Vector3 TransformPoint(Transform? transform, Vector3 value) => transform.IsAlive() ? transform.TransformPoint(value) : value;

    /// <summary>Out of the world, turned and scaled but not moved; unchanged without a transform.</summary>
    public static Vector3 InverseTransformDirection(Transform? transform, Vector3 value) => transform.IsAlive() ? transform.InverseTransformVector(value) : value;

    public static Vector3 InverseTransformPoint(Transform? transform, Vector3 value) => transform.IsAlive() ? transform.InverseTransformPoint(value) : value;
}

/// <summary>What a <see cref="Looker"/> looks at.</summary>
public enum LookModes
{
    Mouse = 0,
    Object = 1,

    /// <summary>The pointer while it is pressed, else the object.</summary>
    MouseAndObject = 2,
}
