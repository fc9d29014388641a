namespace Game;

/// <summary>Lets the camera stand still for as long as the whole animal is in view.</summary>
public sealed class FollowCameraHelper : Component
{
    /// <summary>Of the animal at its natural scale.</summary>
    private Vector3 size;

    public void SetBounds(SceneObject character) =>
        size = SomeUtils.GetObjectRenderersBoundsWithRotation(character).Size / MathF.Abs(character.Transform.LocalScale.X);

    public void SetDeadZone()
    {
        if (Camera.Main is not { } camera || GetComponent<FollowCamera>() is not { } follow) return;
        var view = new Vector2(camera.OrthographicSize * camera.Aspect, camera.OrthographicSize);
        follow.DeadZone = Vector2.One - new Vector2(size.X, size.Y) / 2 / view;
    }
}
