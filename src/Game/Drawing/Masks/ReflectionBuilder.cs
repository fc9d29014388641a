namespace Game;

/// <summary>Puts a reflection into the glass of an item. It stays off until a clip shows the part "Reflection".</summary>
public static class ReflectionBuilder
{
    private const int MaskSize = 256;

    /// <summary>The glass's line is that thick, and half of it lies on the glass.</summary>
    private const float Line = 11;

    public static void Add(ItemBehaviour item, Figure view, string drawing)
    {
        var glass = view.Transform.FindBelow("glass")!;
        var shape = glass.Find("paper")!.GetComponent<Renderer>()!.LocalBounds;
        var reflection = Resources.Load<VectorPicture>("Art/" + drawing)!.Build("Reflection", glass);
        reflection.SetActive(false);
        reflection.Transform.LocalPosition = shape.Center with { Z = -1.5f };
        reflection.Transform.LocalScale = new Vector3(-1.05f, 1.05f, 0.05f);

        var hole = new SceneObject("Hole", glass) { Layer = GameLayers.Masks };
        hole.Transform.LocalPosition = shape.Center;
        hole.AddComponent<MeshFilter>().SharedMesh = MakeDisc(MathF.Min(shape.Extents.X, shape.Extents.Y) - Line / 2);
        hole.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Sprites/Default"));

        var eye = new SceneObject("Mask camera", glass);
        eye.SetActive(false);
        eye.Transform.LocalPosition = shape.Center with { Z = -100 };
        var camera = eye.AddComponent<Camera>();
        (camera.OrthographicSize, camera.Near, camera.Far) = (shape.Extents.Y, 0.1f, 1000);
        (camera.Clear, camera.CullingMask, camera.TargetTexture) = (CameraClear.Color, 1 << GameLayers.Masks, new RenderTexture(MaskSize, MaskSize));

        reflection.AddComponent<OwnReflection>();
        var mask = reflection.AddComponent<MaskSystemForParrot>();
        mask.MaskCamera = eye;
        view.Object.AddComponent<MaskSetter>().mask = mask;
        item.Object.AddComponent<ChildDisablePlayZoneComponent>().Hide(reflection);
    }

    private static Mesh MakeDisc(float radius)
    {
        const int corners = 48;
        var points = Enumerable.Range(0, corners).Select(i => MathF.SinCos(i * MathF.Tau / corners)).Select(p => new Vector3(p.Cos, p.Sin, 0) * radius);
        return new Mesh { Vertices = points.ToArray(), Triangles = Enumerable.Range(1, corners - 2).SelectMany(i => new[] { 0, i, i + 1 }).ToArray() };
    }
}
