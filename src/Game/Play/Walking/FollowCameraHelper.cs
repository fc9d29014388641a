namespace Game;

/// <summary>
/// Lets the camera stand still for as long as the animal and what lies ahead of it are in view, and glide after it once it rests,
/// so that it never stays at the edge.
/// </summary>
public sealed class FollowCameraHelper : Behaviour
{
    /// <summary>Seconds that the animal stands before the view follows.</summary>
    private const float RestTime = 0.5f;

    private const float GlideTime = 0.45f;

    /// <summary>In units. Nobody sees the rest of the way, but each step of it would have the whole screen drawn again.</summary>
    private const float Near = 0.2f;

    /// <summary>The view stands still in so much of the zone in which the whole animal would be seen.</summary>
    private const float RestingShare = 0.5f;

    /// <summary>Of the animal at its natural scale.</summary>
    private Vector3 size;

    private Vector3 lastPlace, velocity;
    private float rest;

    public void SetBounds(SceneObject character) =>
        size = SomeUtils.GetObjectRenderersBoundsWithRotation(character).Size / MathF.Abs(character.Transform.LocalScale.X);

    public void SetDeadZone()
    {
        if (Camera.Main is not { } camera || GetComponent<FollowCamera>() is not { } follow) return;
        var view = new Vector2(camera.OrthographicSize * camera.Aspect, camera.OrthographicSize);
        follow.DeadZone = (Vector2.One - new Vector2(size.X, size.Y) / 2 / view) * RestingShare;
    }

    protected override void LateUpdate()
    {
        if (Camera.Main is not { } camera || GetComponent<FollowCamera>() is not { Enabled: true, Target: { IsAlive: true } target }) return;
        var hasMoved = target.Position != lastPlace;
        lastPlace = target.Position;
        // The view must not slide away under a finger.
        rest = hasMoved || Input.IsPointerDown ? 0 : rest + Time.Delta;
        var (view, goal) = (camera.Transform.Position, lastPlace with { Z = camera.Transform.Position.Z });
        if (rest < RestTime) velocity = default;
        else if (Vector3.Distance(view, goal) > Near) camera.Transform.Position = Numbers.SmoothDamp(view, goal, ref velocity, GlideTime, Time.Delta);
    }
}
