using Vuro.Painting;

namespace Game;

/// <summary>A sticker under the finger. It goes, and sticks, where the finger is lifted or comes to the edge of the picture.</summary>
public sealed class Dragger : Behaviour
{
    public Pointer Pointer;
    public SceneObject[] DeathZones = [];

    /// <summary>The one that shows the sticker; none means the main camera.</summary>
    public Camera? Camera;

    private float zPosition;

    public event Action? OnDaggerDestroy;

    protected override void Start()
    {
        zPosition = Transform.Position.Z;
        Follow();
    }

    protected override void Update()
    {
        if (!Pointer.IsEnd && !Pointer.IsTouchUISceneObject(DeathZones))
        {
            Follow();
            return;
        }
        Destroy(Object);
        OnDaggerDestroy.Raise();
    }

    private void Follow() => Transform.Position = Pointer.GetWorldPosition(Camera ?? Camera.Main!) with { Z = zPosition };
}
