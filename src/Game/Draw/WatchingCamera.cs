namespace Game;

/// <summary>Shows the watching animal at the left edge of the picture, however wide that is.</summary>
public sealed class WatchingCamera : Behaviour
{
    private Camera camera = null!;

    protected override void Wake()
    {
        camera = GetComponent<Camera>()!;
        LateUpdate();
    }

    protected override void LateUpdate()
    {
        var place = Transform.LocalPosition with { X = camera.OrthographicSize * camera.Aspect + WindowLayout.ToWorld(0, 0, 0).X };
        if (place != Transform.LocalPosition) Transform.LocalPosition = place;
    }
}
