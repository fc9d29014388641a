namespace Game;

/// <content>The animal rolls to where the device is tilted.</content>
public sealed partial class MoveController
{
    private const float MaxSpeed = 2;

    /// <summary>Slow near the middle, soon fast.</summary>
    public static float CalculateSpeedForAcceleratorMoving(float degree) => Math.Clamp(MathF.Pow(10 * degree, 3) / 60, -MaxSpeed, MaxSpeed);

    private void Tilt()
    {
        if (!isMovingEnabled || !(movingWay == MovingWay.Accelerator || movingWay == MovingWay.None && IsNoAnimationPlaying())) return;
        var tilt = Input.Tilt;
        if (MathF.Abs(tilt.X) > MinDegree || MathF.Abs(tilt.Y) > MinDegree)
        {
            movingWay = MovingWay.Accelerator;
            EnableWalkingAnimation(true);
            Roll(tilt);
        }
        else if (movingWay == MovingWay.Accelerator)
        {
            movingWay = MovingWay.None;
            EnableWalkingAnimation(false);
        }
    }

    private void Roll(Vector2 tilt)
    {
        if (MathF.Abs(tilt.X) > MinDegree) TurnCharacter(BodyPosition + tilt.To3D());
        var way = new Vector3(CalculateSpeedForAcceleratorMoving(tilt.X), CalculateSpeedForAcceleratorMoving(tilt.Y), 0) * Time.FixedStep;
        MoveCharacter(BodyPosition + way * speed, true);
        acceleratorHint.CalculateDirection(way);
    }
}
