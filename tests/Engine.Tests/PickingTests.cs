namespace Vuro.Engine.Tests;

public class PickingTests : EngineTest
{
    private static readonly Ray Straight = RayAt(0, 0);

    private static Ray RayAt(float x, float y) => new(new Vector3(x, y, -100), Vector3.UnitZ);

    private static T Make<T>(string name, float z = 0, int layer = 0) where T : Collider, new()
    {
        var target = new SceneObject(name) { Layer = layer };
        target.Transform.LocalPosition = new Vector3(0, 0, z);
        return target.AddComponent<T>();
    }

    private static string? Hit(int mask = -1) => Picking.Raycast(Straight, mask)?.Transform.Object.Name;

    [Fact]
    public void The_nearest_wins_whether_flat_or_solid()
    {
        Make<BoxCollider2D>("far", 10);
        Make<BoxCollider>("box", 5.5f);
        Assert.Equal("box", Hit());
        var near = Make<BoxCollider2D>("near", 4);
        Assert.Equal("near", Hit());
        near.Enabled = false;
        Assert.Equal("box", Hit());
        Make<CircleCollider2D>("same depth", 5);
        Assert.Equal("box", Hit());
        Make<BoxCollider2D>("other layer", 1, layer: 3);
        Assert.Equal("other layer", Hit());
        Assert.Equal("box", Hit(mask: ~(1 << 3)));
    }

    [Fact]
    public void Among_flat_ones_at_one_depth_the_order_of_drawing_decides()
    {
        Make<BoxCollider2D>("first").Object.AddComponent<MeshRenderer>().SortingOrder = 2;
        Make<BoxCollider2D>("second");
        Assert.Equal("first", Hit());
        Make<BoxCollider2D>("third").Object.AddComponent<MeshRenderer>().SortingOrder = 2;
        Assert.Equal("third", Hit());
    }

    [Theory]
    [InlineData(9.9f, 0, true)]
    [InlineData(10.1f, 0, false)]
    [InlineData(0, 4.9f, true)]
    [InlineData(0, 5.1f, false)]
    public void Shapes_follow_mirrored_flattened_and_turned_objects(float x, float y, bool isHit)
    {
        var flat = Make<BoxCollider2D>("flat");
        flat.Size = new Vector2(5, 10);
        flat.Transform.LocalScale = new Vector3(-2, 2, 0.01f);
        flat.Transform.LocalEulerAngles = new Vector3(0, 0, 90);
        Assert.Equal(isHit, Picking.Raycast(RayAt(x, y)) != null);
        Assert.Equal(new Vector3(20, 10, 0), Round(flat.Bounds.Size));

        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));
    }

    [Fact]
    public void The_edge_radius_is_not_scaled()
    {
        var box = Make<BoxCollider2D>("round");
        (box.Size, box.EdgeRadius, box.Transform.LocalScale) = (new Vector2(2, 2), 3, new Vector3(5, 5, 1));
        Assert.True(box.Contains(new Vector2(7.9f, 0)));
        Assert.False(box.Contains(new Vector2(8.1f, 0)));
        Assert.True(box.Contains(new Vector2(7, 7)));
        Assert.False(box.Contains(new Vector2(7.9f, 7.9f)));
        Assert.Equal(16, box.Bounds.Size.X);
    }

    [Fact]
    public void A_polygon_has_its_notches()
    {
        var polygon = Make<PolygonCollider2D>("arrow");
        polygon.Points = [new(0, 0), new(10, 10), new(0, 20), new(5, 10)];
        Assert.True(polygon.Contains(new Vector2(7, 10)));
        Assert.False(polygon.Contains(new Vector2(3, 10)));
    }

    [Fact]
    public void A_mesh_tells_the_texture_coordinate_even_when_switched_off()
    {
        var mesh = new Mesh
        {
            Vertices = [new(0, 0, 0), new(0, 4, 0), new(4, 4, 0), new(4, 0, 0)],
            Uv0 = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        var collider = Make<MeshCollider>("mesh", 3);
        collider.SharedMesh = mesh;
        collider.Transform.LocalScale = new Vector3(2, 2, 2);
        collider.Enabled = false;
        Assert.Null(Hit());
        Assert.True(collider.Raycast(RayAt(2, 6), float.PositiveInfinity, out var hit));
        Assert.Equal((103, new Vector2(0.25f, 0.75f)), (hit.Distance, hit.TextureCoordinate));
    }

    [Fact]
    public void A_body_moves_with_the_next_fixed_step_and_keeps_its_depth()
    {
        var body = new SceneObject("body").AddComponent<Body2D>();
        body.Transform.Position = new Vector3(1, 1, 7);
        body.MovePosition(new Vector2(5, 6));
        Frames(1, 0.001f);
        Assert.Equal(new Vector3(1, 1, 7), body.Transform.Position);
        Frames(1, 0.02f);
        Assert.Equal(new Vector3(5, 6, 7), body.Transform.Position);
    }
}
