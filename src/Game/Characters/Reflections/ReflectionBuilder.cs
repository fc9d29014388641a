namespace Game;

/// <summary>Puts a reflection into the glass of an item. It stays off until a clip shows the part "Reflection".</summary>
public static class ReflectionBuilder
{
    private const int MaskSize = 256;

    /// <summary>So much of the glass's own line lies on it; the reflection goes a hair below that.</summary>
    private const float Line = 5.5f, Hair = 1;

    public static void Add(ItemBehaviour item, Figure view, string drawing)
    {
        var glass = view.Transform.FindBelow("glass")!;
        // What the paper is drawn on reaches beyond its edge.
        var edge = glass.GetComponent<FigurePart>()!.Outline;
        var (least, most) = (edge.Aggregate(Vector2.Min), edge.Aggregate(Vector2.Max));
        var (center, radius) = (new Vector3((least + most) / 2, 0), (most - least).Min() / 2);
        var reflection = Resources.Load<VectorPicture>("Art/" + drawing)!.Build("Reflection", glass);
        reflection.SetActive(false);
        reflection.Transform.LocalPosition = center with { Z = -1.5f };
        reflection.Transform.LocalScale = new Vector3(-1.05f, 1.05f, 0.05f);

        var hole = new SceneObject("Hole", glass) { Layer = GameLayers.Masks };
        hole.Transform.LocalPosition = center;
        hole.AddComponent<MeshFilter>().SharedMesh = MakeDisc(radius - Line + Hair);
        hole.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Sprites/Default"));

        var eye = new SceneObject("Mask camera", glass);
        eye.SetActive(false);
        eye.Transform.LocalPosition = center with { Z = -100 };
        var camera = eye.AddComponent<Camera>();
        (camera.OrthographicSize, camera.Near, camera.Far) = (radius, 0.1f, 1000);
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
