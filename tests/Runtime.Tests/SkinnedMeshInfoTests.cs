using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.Painting.Tests;

public class SkinnedMeshInfoTests : EngineTest
{
    private readonly SceneObject moving;
    private readonly SkinnedMeshRenderer skin;

    /// <summary>A square of 10 whose upper corners hang on the second bone; the part stands apart from the origin.</summary>
    public SkinnedMeshInfoTests()
    {
        var part = new SceneObject("part");
        part.Transform.Position = new Vector3(100, 50, 0);
        var still = new SceneObject("still", part.Transform);
        moving = new SceneObject("moving", part.Transform);
        var mesh = MeshPacker.MakeQuad(null, new Rect(0, 0, 10, 10), [Matrix4x4.Identity, Matrix4x4.Identity]);
        mesh.BoneWeights = [new() { Weight0 = 1 }, new() { Bone0 = 1, Weight0 = 1 }, new() { Bone0 = 1, Weight0 = 1 }, new() { Weight0 = 1 }];
        skin = part.AddComponent<SkinnedMeshRenderer>();
        skin.SharedMesh = mesh;
        skin.Bones = [still.Transform, moving.Transform];
    }

    [Fact]
    public void Places_follow_the_bones_and_lead_back()
    {
        var info = SkinnedMeshInfo.Create(skin, new Vector2(64, 32))!;
        Assert.Equal(new Vector2(32, 16), Project(new Vector2(5, 5)));

        moving.Transform.LocalPosition = new Vector3(4, 10, 0);
        info.Update(null);
        Assert.Equal(new Vector2(32, 16), Project(new Vector2(7, 10)));
        Assert.Equal(new Vector2(7, 10), info.Unproject(new Vector2(32, 16), 1));

        Vector2 Project(Vector2 point)
        {
            var (projections, deviations) = (new Vector2[info.TriangleCount], new float[info.TriangleCount]);
            Assert.Equal(0, info.CalculateProjections(point, projections, deviations), 0.0001f);
            var triangle = Array.IndexOf(deviations, deviations.Min());
            Assert.Equal(projections[triangle], info.Project(point, triangle));
            return new Vector2(MathF.Round(projections[triangle].X, 3), MathF.Round(projections[triangle].Y, 3));
        }
    }

    [Fact]
    public void A_triangle_that_is_folded_away_hides_no_other()
    {
        moving.Transform.LocalScale = new Vector3(0, 1, 1);
        var info = SkinnedMeshInfo.Create(skin, Vector2.One)!;
        var deviations = new float[2];
        Assert.Equal(0, info.CalculateProjections(new Vector2(2, 2), new Vector2[2], deviations));
        Assert.Equal([float.PositiveInfinity, 0], deviations);
    }

    [Fact]
    public void Contour_points_are_taken_along_when_they_come_and_whenever_a_bone_moves()
    {
        var info = SkinnedMeshInfo.Create(skin, Vector2.One)!;
        CanvasContourPointInfo[] points = [new() { Triangle = 0, Barycentric1 = 0.5f, Barycentric2 = 0.5f }, new() { Triangle = -1, Position = Vector2.One }];
        info.Update(points);
        Assert.Equal((new Vector2(5, 10), Vector2.One), (points[0].Position, points[1].Position));

        points[0].Position = default;
        info.Update(points);
        Assert.Equal(default, points[0].Position);
        moving.Transform.LocalPosition = new Vector3(0, 2, 0);
        info.Update(points);
        Assert.Equal(new Vector2(5, 12), points[0].Position);
    }

    [Fact]
    public void Without_a_bone_its_vertices_lie_as_in_the_mesh()
    {
        skin.SharedMesh!.BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -7, 0)];
        moving.Transform.LocalPosition = new Vector3(0, 7, 0);
        Assert.Equal(new Vector3(110, 60, 0), skin.Bounds.Max);
        EngineObject.Destroy(moving);
        skin.Bones = [.. skin.Bones];
        Assert.Equal(new Vector3(110, 60, 0), skin.Bounds.Max);
        Assert.Equal(new Vector2(0.5f, 0.5f), SkinnedMeshInfo.Create(skin, Vector2.One)!.Project(new Vector2(5, 5), 0));
    }

    [Fact]
    public void A_renderer_that_cannot_bend_has_none()
    {
        Assert.Null(SkinnedMeshInfo.Create(null, Vector2.One));
        skin.SharedMesh = MeshPacker.MakeQuad(null, new Rect(0, 0, 10, 10));
        Assert.Null(SkinnedMeshInfo.Create(skin, Vector2.One));
    }
}
