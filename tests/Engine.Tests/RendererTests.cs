namespace Vuro.Engine.Tests;

public class RendererTests : EngineTest
{
    private static Mesh Quad() => new()
    {
        Vertices = [new(0, 0, 0), new(0, 1, 0), new(1, 1, 0), new(1, 0, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    [Fact]
    public void A_material_keeps_its_values_through_a_change_of_shader()
    {
        var material = new Material((Shader?)null) { Color = new Color(1, 0, 0) };
        material.SetTextureOffset("_LayersTex", new Vector2(3, 4));
        material.EnableKeyword("USE_FADE");
        material.RenderQueue = 5001;
        var copy = new Material(material);
        copy.Shader = Shader.Find("no such shader");
        Assert.Equal(new Color(1, 0, 0), copy.GetColor("_Color"));
        Assert.Equal(new Vector4(1, 1, 3, 4), copy.GetVector("_LayersTex_ST"));
        Assert.True(copy.IsKeywordEnabled("USE_FADE"));
        Assert.Equal(5001, copy.RenderQueue);
        Assert.Equal(default, new PropertyBlock().GetColor("_Color"));
    }

    [Fact]
    public void A_renderer_makes_its_own_material_at_the_first_reading_and_a_copy_gets_its_own()
    {
        var shared = new Material((Shader?)null);
        var renderer = new SceneObject("part").AddComponent<MeshRenderer>();
        renderer.SharedMaterial = shared;
        var own = renderer.Material!;
        Assert.NotSame(shared, own);
        Assert.Same(own, renderer.Material);
        own.Color = new Color(0, 1, 0);

        var block = new PropertyBlock();
        block.SetFloat("_Blur", 2);
        renderer.SetPropertyBlock(block);
        block.SetFloat("_Blur", 3);
        var copy = renderer.Object.Copy().GetComponent<MeshRenderer>()!;
        Assert.NotSame(own, copy.SharedMaterial);
        Assert.Equal(new Color(0, 1, 0), copy.SharedMaterial!.Color);
        copy.GetPropertyBlock(block);
        Assert.Equal(2, block.GetFloat("_Blur"));
    }

    [Fact]
    public void A_mesh_copies_what_it_is_given_and_follows_its_vertices()
    {
        Vector3[] corners = [new(0, 0, 0), new(0, 2, 0), new(2, 2, 0)];
        var mesh = new Mesh { Vertices = corners, Triangles = [0, 1, 2] };
        corners[0] = new Vector3(9);
        Assert.Equal(Vector3.Zero, mesh.Vertices[0]);
        Assert.Equal(new Vector3(1, 1, 0), mesh.Bounds.Center);
        Assert.Throws<ArgumentException>(() => mesh.Triangles = [0, 1, 3]);
        mesh.SetUv(1, [new Vector3(1, 2, 3)]);
        Assert.Equal(new Vector2(1, 2), mesh.Uv1[0]);
    }

    [Fact]
    public void Bones_bend_a_mesh()
    {
        var mesh = Quad();
        mesh.BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity];
        mesh.BoneWeights = [
            new BoneWeight { Weight0 = 1 },
            new BoneWeight { Weight0 = 0.25f, Weight1 = 0.25f, Bone1 = 1 },
            new BoneWeight { Weight0 = 1, Bone0 = 1 },
            new BoneWeight(),
        ];
        var still = new SceneObject("still").Transform;
        var moving = new SceneObject("moving").Transform;
        var renderer = new SceneObject("skin").AddComponent<SkinnedMeshRenderer>();
        renderer.SharedMesh = mesh;
        renderer.Bones = [still, moving];
        Assert.Equal(new Vector3(1, 1, 0), renderer.Bounds.Max);
        moving.Position = new Vector3(0, 10, 0);
        renderer.Transform.Position = new Vector3(100, 0, 0);
        Assert.Equal([new(0, 0, 0), new(0, 6, 0), new(1, 11, 0), new(101, 0, 0)], renderer.DrawnMesh!.Vertices.ToArray());
        renderer.Quality = SkinQuality.Bone1;
        Assert.Equal(new Vector3(0, 1, 0), renderer.DrawnMesh!.Vertices[1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_camera_finds_points_of_the_screen_in_the_world_and_back(bool orthographic)
    {
        Screen.SetSize(1000, 500);
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.IsOrthographic = orthographic;
        camera.OrthographicSize = 5;
        camera.Viewport = new Rect(0, 0.5f, 0.5f, 0.5f);
        camera.Transform.Position = new Vector3(3, 4, -10);
        camera.Transform.LocalEulerAngles = new Vector3(0, 20, 30);
        Assert.Same(camera, Camera.Main);
        Assert.Equal(2, camera.Aspect);

        var world = camera.ScreenToWorld(new Vector3(100, 300, 7));
        var screen = camera.WorldToScreen(world);
        Assert.Equal(100, screen.X, 2);
        Assert.Equal(300, screen.Y, 2);
        Assert.Equal(7, screen.Z, 3);
        var ray = camera.ScreenToRay(new Vector2(100, 300));
        Assert.True(Vector3.Distance(world, ray.At(Vector3.Dot(world - ray.Origin, ray.Direction))) < 0.01f);
        var clip = Vector4.Transform(world, camera.WorldToClip);
        Assert.Equal(camera.WorldToViewport(world).X * 2 - 1, clip.X / clip.W, 3);
        camera.Enabled = false;
        Assert.Null(Camera.Main);
    }
}
