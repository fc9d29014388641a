namespace Game;

/// <summary>Shows the watching animal at the left edge of the picture, however wide that is, or beside the house in one that is higher than wide.</summary>
public sealed class WatchingCamera : Behaviour
{
    /// <summary>What the upper left corner of a high picture shows, as the layout counts.</summary>
    public static readonly Vector2 HighCorner = new(-204, 212);

    /// <summary>The same for the middle of the left edge of others.</summary>
    private static readonly Vector2 Edge = new(0, 360);

    private Camera camera = null!;

    protected override void Wake()
    {
        camera = GetComponent<Camera>()!;
        LateUpdate();
    }

    protected override void LateUpdate()
    {
        var (shown, down) = camera.Aspect < 1 ? (HighCorner, camera.OrthographicSize) : (Edge, 0);
        var place = WindowLayout.ToWorld(shown.X, shown.Y, Transform.LocalPosition.Z) + new Vector3(camera.OrthographicSize * camera.Aspect, -down, 0);
        if (place != Transform.LocalPosition) Transform.LocalPosition = place;
    }
}
