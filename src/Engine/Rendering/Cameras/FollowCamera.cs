namespace Vuro.Engine;

/// <summary>Moves the main camera, while it is switched on, just enough to keep an object within the middle of the view.</summary>
public sealed class FollowCamera : Behaviour
{
    public Transform? Target;

    /// <summary>Given to the camera: half the height of the view.</summary>
    public float OrthographicSize = 5;

    /// <summary>The part of the view in which the object moves freely, as shares of its width and height; below 0 counts as 0.</summary>
    public Vector2 DeadZone;

    protected internal override void LateUpdate()
    {
        if (Target is not { IsAlive: true } || Camera.Main is not { } camera) return;
        camera.OrthographicSize = OrthographicSize;
        var reach = Vector2.Max(DeadZone, Vector2.Zero) * OrthographicSize * new Vector2(camera.Aspect, 1);
        var position = camera.Transform.Position;
        var away = new Vector2(Target.Position.X - position.X, Target.Position.Y - position.Y);
        camera.Transform.Position = position + new Vector3(away - Vector2.Clamp(away, -reach, reach), 0);
    }
}
