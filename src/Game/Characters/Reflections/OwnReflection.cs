using Vuro.ToolKit.Painting.Packing;

namespace Game;

/// <summary>
/// Puts the head of the item's own animal in the place of the drawn one: as the child painted it, and with every face that it
/// makes meanwhile.
/// </summary>
public sealed class OwnReflection : Behaviour
{
    private const int PictureSize = 600;

    /// <summary>What is around the head at rest, for when it tilts or nods.</summary>
    private const float Room = 1.8f;

    /// <summary>Before the glass.</summary>
    private const float Depth = -20;

    /// <summary>Of the head against the drawn one, so that it fills the glass.</summary>
    private const float Size = 1.43f;

    private SceneObject? head, eye;
    private RenderTexture? seenByEye;
    private Vector3 fromHead;

    protected override void OnEnable()
    {
        head ??= GetComponentInParent<CharacterBehaviour>()?.Animator.Transform.FindBelow("head")?.Object;
        if (!head.IsAlive()) return;
        if (!eye.IsAlive()) eye = OpenEye(head);
        Show(true);
    }

    protected override void OnDisable() => Show(false);

    // It goes along with the head, but does not tilt with it.
    protected override void LateUpdate()
    {
        if (head.IsAlive() && eye.IsAlive()) eye.Transform.Position = head.Transform.Position + fromHead;
    }

    protected override void OnDestroy()
    {
        if (eye.IsAlive()) Destroy(eye);
        if (seenByEye.IsAlive()) Destroy(seenByEye);
    }

    private void Show(bool isSeen)
    {
        if (!head.IsAlive() || !eye.IsAlive()) return;
        head.Transform.RecursiveSetLayer(isSeen ? GameLayers.Mirrored : 0);
        eye.SetActive(isSeen);
        // The gleam that was drawn on the glass would stick out behind the head.
        Transform.Parent?.Find("ink")?.Object.SetActive(!isSeen);
    }

    private SceneObject OpenEye(SceneObject head)
    {
        var (place, seen) = (SomeUtils.GetObjectRenderersBoundsWithRotation(Object), SomeUtils.GetObjectRenderersBoundsWithRotation(head));
        foreach (var drawn in Transform.Children) drawn.Object.SetActive(false);

        var opened = new SceneObject("Mirrored");
        fromHead = seen.Center - head.Transform.Position - new Vector3(0, 0, 100);
        var camera = opened.AddComponent<Camera>();
        (camera.Depth, camera.Near, camera.Far, camera.Clear, camera.Background) = (-1, 0.1f, 1000, CameraClear.Color, Color.Clear);
        camera.OrthographicSize = MathF.Max(seen.Extents.X, seen.Extents.Y) * Room;
        (camera.CullingMask, camera.TargetTexture) = (1 << GameLayers.Mirrored, seenByEye = new RenderTexture(PictureSize, PictureSize, depthBits: 24));

        var picture = new SceneObject("Picture", Transform);
        var half = MathF.Min(place.Extents.X, place.Extents.Y) / Transform.TransformVector(Vector3.UnitX).Length() * Size * Room;
        picture.Transform.LocalPosition = new Vector3(0, 0, Depth);
        picture.AddComponent<MeshFilter>().SharedMesh = MeshPacker.MakeQuad(null, new Rect(-half, -half, 2 * half, 2 * half));
        picture.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Sprites/Default")) { MainTexture = seenByEye };
        return opened;
    }
}
