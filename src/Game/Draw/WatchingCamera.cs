namespace Game;

/// <summary>Shows the watching animal at the left edge of the picture, however wide that is, or beside the house in one that is higher than wide.</summary>
public sealed class WatchingCamera : Behaviour
{
    /// <summary>What its upper left corner shows, as the layout counts.</summary>
    private static readonly Vector2 CornerOfHighPicture = new(-204, 212);

    private Camera camera = null!;

    protected override void Wake()
    {
        camera = GetComponent<Camera>()!;
        LateUpdate();
    }

    protected override void LateUpdate()
    {
        var (right, up) = (camera.OrthographicSize * camera.Aspect, camera.OrthographicSize);
        var place = camera.Aspect < 1 ? WindowLayout.ToWorld(CornerOfHighPicture.X, CornerOfHighPicture.Y, 0) + new Vector3(right, -up, 0) : new Vector3(right + WindowLayout.ToWorld(0, 0, 0).X, 0, 0);
        place.Z = Transform.LocalPosition.Z;
        if (place != Transform.LocalPosition) Transform.LocalPosition = place;
    }
}
