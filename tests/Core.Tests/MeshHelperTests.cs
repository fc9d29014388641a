using Vuro.ToolKit.Core.Engine.Utilities.Meshes;

namespace Vuro.ToolKit.Core.Tests;

public class MeshHelperTests : EngineTest
{
    private static Mesh Quad(Rect rect) => new()
    {
        Vertices = [new(rect.Min, 0), new(rect.XMin, rect.YMax, 0), new(rect.Max, 0), new(rect.XMax, rect.YMin, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    private static MeshRenderer Show(Mesh mesh, Transform? parent = null)
    {
        var shown = new SceneObject("quad", parent);
        shown.AddComponent<MeshFilter>().SharedMesh = mesh;
        return shown.AddComponent<MeshRenderer>();
    }

    [Fact]
    public void The_full_picture_reaches_beyond_a_mesh_that_shows_a_part()
    {
        var mesh = Quad(new Rect(0, 0, 10, 20));
        mesh.SetUv(0, [new Vector2(0.25f, 0.25f), new Vector2(0.25f, 0.75f), new Vector2(0.75f, 0.75f), new Vector2(0.75f, 0.25f)]);
        Assert.Equal(new Rect(-5, -10, 20, 40), MeshUtils.FullUVRect(mesh));
        mesh.SetUv(0, [new Vector2(0.25f, 0.25f), new Vector2(0.25f, 0.75f), new Vector2(0.25f, 0.75f), new Vector2(0.25f, 0.25f)]);
        Assert.Equal(default, MeshUtils.FullUVRect(mesh));
        Assert.Equal(default, MeshUtils.CalculateUVBounds(mesh, 4));
    }

    [Fact]
    public void The_box_round_a_hierarchy_counts_all_that_is_below()
    {
        var parent = Show(Quad(new Rect(-0.5f, -0.5f, 1, 1)));
        var bounds = new Bounds(new Vector3(7), Vector3.One);
        Assert.Equal(0, parent.Transform.UpdateBounds(ref bounds, includeSelf: false));
        Assert.Equal(new Vector3(7), bounds.Center);

        parent.Transform.LocalEulerAngles = new Vector3(0, 0, 45);
        Assert.Equal(4, parent.Transform.UpdateBounds(Matrix4x4.Identity, ref bounds));
        Assert.Equal(MathF.Sqrt(2), bounds.Size.X, 3);
        Assert.Equal(4, parent.Transform.UpdateBounds(ref bounds));
        Assert.Equal(1, bounds.Size.X, 3);

        var child = Show(parent.GetComponent<MeshFilter>()!.SharedMesh!, parent.Transform);
        child.Transform.LocalPosition = new Vector3(2, 0, 0);
        child.Object.SetActive(false);
        Assert.Equal(12, parent.Transform.UpdateBounds(ref bounds, useVertices: false) - 4);
        Assert.Equal(2.5f, bounds.Max.X, 3);

        var rect = new SceneObject("rect", parent.Transform).AddComponent<RectTransform>();
        (rect.Size, rect.Pivot) = (new Vector2(10, 4), new Vector2(0, 1));
        Assert.Equal(12, parent.Transform.UpdateBounds(ref bounds));
        Assert.Equal((10, -4), (MathF.Round(bounds.Max.X), MathF.Round(bounds.Min.Y)));
    }

    [Fact]
    public void A_pixel_has_its_size_in_the_world()
    {
        Screen.SetSize(2000, 1000);
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.OrthographicSize = 5;
        Assert.Equal(0.01f, camera.GetPixelSize(z: 30).Y, 5);
        var scaled = new SceneObject("scaled").Transform;
        scaled.LocalScale = new Vector3(2, 1, 1);
        Assert.Equal(0.005f, camera.GetPixelSize(scaled).X, 5);
    }

    [Fact]
    public void Rectangles_and_boxes_grow()
    {
        var rect = Rect.Unit;
        rect.Encapsulate(new Vector2(2, -1));
        Assert.Equal(new Rect(0, -1, 2, 2), rect);
        Assert.Equal(new Rect(0, -1, 3, 3), rect.Enclose(new Rect(1, 1, 2, 1)));
        Assert.Equal(new Vector3(0, -1, 4), rect.ToBounds(3, 2).GetVertex(-1, 0, 1));
        Assert.Equal(rect, rect.ToBounds(3, 2).ToRect());
        Assert.Equal(0.5f, new BoneWeight { Weight0 = 0.2f, Weight1 = 0.2f }.Normalized().Weight1);
    }
}
