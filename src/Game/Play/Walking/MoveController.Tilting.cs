namespace Game;

/// <content>The animal rolls to where the device is tilted.</content>
public sealed partial class MoveController
{
    private const float SteadyHand = 0.05f, MaxSpeed = 2;

    /// <summary>The tilt that counts as level, and the one of the last step.</summary>
    private Vector3 defaultAcceleratorPosition, currentAcceleratorPosition;

    private float timeInOnePosition;

    /// <summary>Slow near the middle, soon fast.</summary>
    public static float CalculateSpeedForAcceleratorMoving(float degree) => Math.Clamp(MathF.Pow(10 * degree, 3) / 60, -MaxSpeed, MaxSpeed);

    private void Tilt()
    {
        if (!isMovingEnabled || !(movingWay == MovingWay.Accelerator || movingWay == MovingWay.None && IsNoAnimationPlaying())) return;
        var acceleration = Input.Acceleration;
        var tilt = acceleration - defaultAcceleratorPosition;
        if (MathF.Abs(tilt.X) > MinDegree || MathF.Abs(tilt.Y) > MinDegree)
        {
            movingWay = MovingWay.Accelerator;
            EnableWalkingAnimation(true);
            Roll(tilt);
            SettleTilt(acceleration);
        }
        else if (movingWay == MovingWay.Accelerator)
        {
            movingWay = MovingWay.None;
            EnableWalkingAnimation(false);
        }
    }

    private void Roll(Vector3 tilt)
    {
        if (MathF.Abs(tilt.X) > MinDegree) TurnCharacter(BodyPosition + tilt);
        if (tilt.LengthSquared() > 1) tilt = Vector3.Normalize(tilt);
        var way = new Vector3(CalculateSpeedForAcceleratorMoving(tilt.X), CalculateSpeedForAcceleratorMoving(tilt.Y), tilt.Z) * Time.FixedStep;
        MoveCharacter(BodyPosition + way * speed, true);
        acceleratorHint.CalculateDirection(way);
    }

    /// <summary>A device that is held still for some seconds is level, however it is held.</summary>
    private void SettleTilt(Vector3 acceleration)
    {
        if (Vector3.Distance(acceleration, currentAcceleratorPosition) > SteadyHand) timeInOnePosition = 0;
        else if ((timeInOnePosition += Time.FixedStep) >= TimeToStop + TimeWhileStopping)
        {
            defaultAcceleratorPosition = currentAcceleratorPosition;
            timeInOnePosition = 0;
        }
        else if (timeInOnePosition >= TimeToStop)
            defaultAcceleratorPosition += (currentAcceleratorPosition - defaultAcceleratorPosition) * Time.FixedStep / TimeWhileStopping;
        currentAcceleratorPosition = acceleration;
    }
}
