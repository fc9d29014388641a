namespace Vuro.Engine.Tests;

public class CameraDrawingTests : DrawingTest
{
    private static readonly Texture2D Dots = MakeDots();
    private readonly Camera camera;

    public CameraDrawingTests() => camera = MakeCamera();

    private static Camera MakeCamera(float depth = 0)
    {
        var camera = new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -100);
        camera.OrthographicSize = 90;
        camera.Background = Color.White;
        camera.Depth = depth;
        return camera;
    }

    private static Texture2D MakeDots()
    {
        var texture = new Texture2D(8, 8) { Name = "dots" };
        for (var i = 0; i < 64; i++) texture.SetPixel(i % 8, i / 8, (i / 2 + i / 16) % 2 == 0 ? Color.White : new Color(0.6f, 0.6f, 0.6f));
        texture.Apply();
        return texture;
    }

    private static SpriteRenderer Make(float x, float y, float z, Color color, float size = 40)
    {
        var sprite = new SceneObject("sprite").AddComponent<SpriteRenderer>();
        sprite.Sprite = new Sprite(Dots, 8 / size);
        sprite.Color = color;
        sprite.Transform.Position = new Vector3(x, y, z);
        return sprite;
    }

    private static Color32 At(int x, int y) => Read().GetPixels32()[x + y * Screen.Width];

    [Fact]
    public void Sprites_lie_over_each_other_by_queue_layer_order_and_distance()
    {
        Make(-100, 0, 0, new Color(1, 0, 0));
        Make(-80, 20, 5, new Color(0, 0, 1));
        Make(0, 0, 0, new Color(1, 0, 0));
        Make(20, 20, 5, new Color(0, 0, 1)).SortingOrder = 1;
        var low = Make(100, 0, 0, new Color(1, 0, 0));
        low.SortingLayer = 3;
        Make(120, 20, 5, new Color(0, 0, 1, 0.5f)).Material!.RenderQueue = 4000;
        Frames(1);
        AssertLooksLike("order");
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_camera_shows_its_layers_in_its_part_of_the_screen()
    {
        camera.CullingMask = 1;
        Make(0, 0, 0, new Color(1, 0, 0), 1000);
        var inset = MakeCamera(depth: 1);
        inset.Viewport = new Rect(0.5f, 0.5f, 0.25f, 0.25f);
        inset.CullingMask = 2;
        inset.Background = new Color(0, 1, 0);
        var seen = Make(0, 0, 0, new Color(0, 0, 1), 90);
        seen.Object.Layer = 1;
        Frames(1);
        AssertLooksLike("viewport");
        Assert.True(seen.IsVisible);
        seen.Transform.Position = new Vector3(1000, 0, 0);
        Frames(1);
        Assert.False(seen.IsVisible);
    }

    [Fact]
    public void Nothing_shows_through_where_no_camera_clears()
    {
        camera.Viewport = new Rect(0, 0.1f, 1, 0.9f);
        Frames(1);
        Assert.Equal((new Color32(0, 0, 0), new Color32(255, 255, 255)), (At(5, 5), At(5, 30)));
        camera.Clear = CameraClear.Depth;
        Make(0, 0, 0, new Color(1, 1, 1, 0.5f));
        for (var i = 0; i < 3; i++)
        {
            camera.OrthographicSize += 1;
            Frames(1);
            Assert.Equal(128, At(165, 103).R);
        }
    }

    [Fact]
    public void What_a_texture_shows_is_there_in_the_same_frame()
    {
        var second = MakeCamera(depth: -1);
        second.TargetTexture = new RenderTexture(32, 32);
        second.Background = new Color(1, 0, 0);
        second.CullingMask = 0;
        var sprite = Make(0, 0, 0, Color.White);
        sprite.Sprite = new Sprite(second.TargetTexture);
        Frames(1);
        Assert.Equal(new Color32(255, 0, 0), At(160, 90));
        second.Background = new Color(0, 0, 1);
        Frames(1);
        Assert.Equal(new Color32(0, 0, 255), At(160, 90));
    }

    private sealed class Listener : Behaviour
    {
        public readonly List<string> Heard = [];
        public Action<Camera>? WhenDrawn;
        protected override void OnBecameVisible() => Heard.Add("visible");

        protected override void OnWillRender(Camera camera)
        {
            Heard.Add($"render {camera.Depth}");
            WhenDrawn?.Invoke(camera);
        }
    }

    [Fact]
    public void What_a_callback_sets_for_a_camera_counts_in_that_drawing()
    {
        var sprite = Make(0, 0, 0, Color.White);
        var second = MakeCamera(depth: 1);
        second.Viewport = new Rect(0, 0, 0.5f, 0.5f);
        var listener = sprite.Object.AddComponent<Listener>();
        var block = new PropertyBlock();
        listener.WhenDrawn = drawing =>
        {
            block.SetColor("_Color", drawing == camera ? new Color(1, 0, 0) : new Color(0, 0, 1));
            sprite.SetPropertyBlock(block);
        };
        Frames(2);
        Assert.Equal(["visible", "render 0", "render 1"], listener.Heard.Take(3));
        Assert.DoesNotContain("visible", listener.Heard.Skip(1));
        Assert.Equal(new Color32(255, 0, 0), At(162, 92) with { G = 0, B = 0 });
        Assert.Equal(0, At(80, 45).R);
    }

    private sealed class Flash : Behaviour
    {
        public bool IsOn = true;
        protected override void OnCameraEnd()
        {
            if (IsOn) Graphics.Clear(RenderTexture.Active, new Color(1, 1, 0), new Rect(0, 0, 10, 10));
        }
    }

    [Fact]
    public void Drawing_over_the_picture_lasts_as_long_as_it_is_repeated()
    {
        var flash = camera.Object.AddComponent<Flash>();
        Frames(2);
        Assert.Equal(new Color32(255, 255, 0), At(5, 5));
        flash.IsOn = false;
        Frames(1);
        Assert.Equal(new Color32(255, 255, 255), At(5, 5));
        EngineObject.Destroy(flash);
        Frames(1);
        Graphics.Clear(null, new Color(1, 0, 0), new Rect(0, 0, 10, 10));
        Frames(1);
        Assert.Equal(new Color32(255, 255, 255), At(5, 5));
    }

    [Fact]
    public void What_hardly_moves_rests_for_a_moment_while_nobody_touches_anything()
    {
        var (slow, fast) = (Make(-80, 0, 0, Color.White), Make(80, 0, 0, Color.White));
        Frames(1);
        var before = Read().GetPixels32();
        GameLoop.IsQuiet = true;
        Assert.Equal([(false, true), (false, true), (true, true), (false, true)], [Move(), Move(), Move(), Move()]);
        GameLoop.IsQuiet = false;
        Assert.Equal((true, true), Move());

        (bool Left, bool Right) Move()
        {
            slow.Transform.Position += new Vector3(0.2f, 0, 0);
            fast.Transform.Position += new Vector3(2, 0, 0);
            Frames(1, 0.04f);
            var (last, now) = (before, before = Read().GetPixels32());
            return (HasChanged(0), HasChanged(1));

            bool HasChanged(int half) => now.Where((color, i) => i % Screen.Width * 2 / Screen.Width == half && color != last[i]).Any();
        }
    }

    /// <summary>The picture that grows from frame to frame must be the one that a new drawing of everything gives.</summary>
    [Theory]
    [InlineData(1, false), InlineData(2, false), InlineData(3, true), InlineData(4, true)]
    public void A_picture_that_is_only_mended_is_never_stale(int seed, bool isQuiet)
    {
        GameLoop.IsQuiet = isQuiet;
        var random = new Random(seed);
        float Any(float most) => (float)(random.NextDouble() * 2 - 1) * most;
        var shared = new Material(Shader.Find("Sprites/Default"));
        var picture = new Texture2D(2, 2) { Filter = TextureFilter.Point };
        shared.MainTexture = picture;
        var mesh = new Mesh { Vertices = [new(-9, -9, 0), new(0, 9, 0), new(9, -9, 0)], Triangles = [0, 1, 2] };
        var renderers = new List<Renderer>();
        var second = MakeCamera(depth: 1);
        second.Clear = CameraClear.Depth;
        second.CullingMask = 2;

        var canvas = new RenderTexture(50, 40);
        var (batch, brush) = (new VertexBatch(), new Material(Shader.Find("Sprites/Default")));
        for (var i = 0; i < 2; i++)
        {
            var painted = Make(Any(100), Any(50), Any(50), Color.White);
            painted.Sprite = new Sprite(canvas, new Rect(0, 0, 50, 30), new Vector2(0.5f), 0.6f);
            painted.Transform.LocalEulerAngles = new Vector3(0, 0, Any(90));
            renderers.Add(painted);
        }

        for (var frame = 0; frame < 150; frame++)
        {
            for (var change = random.Next(3); change > 0; change--) Change();
            Frames(1);
            var mended = Read().GetPixels32();
            // Anything drawn over the picture makes the next frame draw all of it.
            Graphics.Clear(null, new Color(1, 0, 1), new Rect(0, 0, 1, 1));
            Frames(1, 0);
            var whole = Read().GetPixels32();
            Assert.True(mended.AsSpan().SequenceEqual(whole), $"stale in frame {frame} of seed {seed}");
        }
        Assert.Empty(Logged);

        void Change()
        {
            if (renderers.Count < 5 || random.Next(6) == 0)
            {
                if (random.Next(2) == 0) renderers.Add(Make(Any(150), Any(80), Any(50), new Color(Any(1), Any(1), Any(1), 0.7f)));
                else
                {
                    var made = new SceneObject("mesh") { Layer = random.Next(2) };
                    made.AddComponent<MeshFilter>().SharedMesh = mesh;
                    renderers.Add(made.AddComponent<MeshRenderer>());
                    renderers[^1].SharedMaterial = shared;
                }
                return;
            }
            var one = renderers[random.Next(renderers.Count)];
            switch (random.Next(20))
            {
                case 0: one.Transform.Position = new Vector3(Any(150), Any(80), Any(50)); break;
                case 1: one.Transform.LocalEulerAngles = new Vector3(0, 0, Any(180)); break;
                case 2: one.Enabled = !one.Enabled; break;
                case 3: one.Object.SetActive(!one.Object.IsActive); break;
                case 4: one.SortingOrder = random.Next(3); break;
                case 5: one.Material!.Color = new Color(Any(1), 0.5f, Any(1)); break;
                case 6: shared.Color = new Color(Any(1), 0.5f, Any(1)); break;
                case 7: mesh.Vertices = [new(Any(20), -9, 0), new(0, 9, 0), new(9, Any(20), 0)]; mesh.RecalculateBounds(); break;
                case 8: picture.SetPixel(0, 0, new Color(Any(1), Any(1), 0)); picture.Apply(); break;
                case 9: one.Object.Layer = random.Next(3); break;
                case 10: EngineObject.Destroy(random.Next(2) == 0 ? one : one.Object); renderers.Remove(one); break;
                case 11: one.Transform.SetParent(renderers[0] == one ? null : renderers[0].Transform); break;
                case 12: second.Enabled = !second.Enabled; break;
                case > 16: one.Transform.Position += new Vector3(Any(0.7f), Any(0.7f), Any(2)); break;
                case > 13:
                    batch.Clear();
                    batch.AddQuad(new Vector2(25 + Any(30), 20 + Any(25)), new Vector2(Any(6), Any(6)), new Vector2(Any(6), Any(6)), Rect.Unit, new Color(Any(1), 0, Any(1)));
                    Graphics.Draw(new DrawCall { Target = canvas, Material = brush, Vertices = batch });
                    break;
                case 13: if (random.Next(4) == 0) camera.OrthographicSize = 90 + Any(10); break;
            }
        }
    }
}
