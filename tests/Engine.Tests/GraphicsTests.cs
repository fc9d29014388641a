namespace Vuro.Engine.Tests;

public class GraphicsTests : DrawingTest
{
    private static readonly Color32 White = new(255, 255, 255), Red = new(255, 0, 0), Nothing = default;
    private readonly VertexBatch batch = new();

    private static Material Plain() => new(Shader.Find("Sprites/Default"));

    private static Material With(string pass, string fragment = "result = tint;", string more = "") => new(Shader.FromText($$"""
        #pragma shader Test
        #pragma value _Color 1 1 1 1
        #pragma pass
        {{pass}}
        #pragma fragment
        void main() { {{fragment}} }
        {{more}}
        """));

    private void Fill(RenderTexture target, Material material, Color32 color, Rect? clip = null)
    {
        batch.Clear();
        batch.AddQuad(Rect.Unit, Rect.Unit, color);
        Graphics.Draw(new DrawCall { Target = target, Material = material, Vertices = batch, View = Rect.Unit, Clip = clip });
    }

    [Fact]
    public void A_loaded_picture_can_be_read_and_changed_after_it_was_shown()
    {
        var texture = PictureFile.Read(PictureFile.Write(Texture2D.White))!;
        var target = new RenderTexture(1, 1);
        Show();
        Assert.Equal(Color.White, texture.GetPixel(0, 0));
        texture.SetPixel(0, 0, Color.Black);
        texture.Apply();
        Show();
        Assert.Equal(Color.Black, Read(target).GetPixel(0, 0));

        void Show() => Graphics.Copy(texture, target);
    }

    [Fact]
    public void A_loaded_picture_looks_the_same_after_scenes_that_did_not_show_it()
    {
        var texture = PictureFile.Read(PictureFile.Write(Texture2D.White))!;
        var target = new RenderTexture(1, 1);
        Scenes.Define(0, "elsewhere", static () => { });
        for (var visit = 0; visit < 2; visit++)
        {
            Graphics.Clear(target, Color.Black);
            Graphics.Copy(texture, target);
            Assert.Equal(Color.White, Read(target).GetPixel(0, 0));
            for (var scene = 0; scene < 3; scene++)
            {
                Scenes.Load(0);
                Frames(2);
            }
        }
        Assert.Empty(Logged);
    }

    [Fact]
    public void Quads_are_tinted_and_blended()
    {
        batch.AddQuad(new Rect(20, 20, 100, 100), Rect.Unit, Red);
        batch.AddQuad(new Rect(70, 70, 100, 100), Rect.Unit, new Color32(0, 0, 255, 128));
        batch.AddQuad(new Vector2(240, 90), new Vector2(30, 30), new Vector2(-30, 30), Rect.Unit, new Color32(0, 128, 0));
        Graphics.Draw(new DrawCall { Material = Plain(), Vertices = batch });
        AssertLooksLike("quads");
        Assert.Empty(Logged);
    }

    [Fact]
    public void Rows_run_from_the_bottom_in_uploads_drawings_and_read_backs()
    {
        var picture = new Texture2D(1, 3, TextureFormat.RGB24) { Filter = TextureFilter.Point };
        picture.SetPixels32([Red, new Color32(0, 255, 0), new Color32(0, 0, 255)]);
        picture.Apply();
        var target = new RenderTexture(2, 3);
        Graphics.Copy(picture, target);
        Assert.Equal(Red, Read(target).GetPixels32()[0]);

        RenderTexture.Active = target;
        var part = new Texture2D(3, 3, TextureFormat.RGB24);
        part.ReadPixels(new Rect(1, 1, 1, 2), 2, 0);
        Assert.Equal(new Color32(0, 255, 0), part.GetPixels32()[2]);
        Assert.Equal(new Color32(0, 0, 255), part.GetPixels32()[5]);
        Assert.Equal(new Color32(0, 0, 0), part.GetPixels32()[8]);
        Assert.Throws<ArgumentException>(() => part.ReadPixels(new Rect(1, 1, 2, 2)));
    }

    [Theory]
    [InlineData(TextureFormat.RGBA32), InlineData(TextureFormat.ARGB32), InlineData(TextureFormat.BGRA32), InlineData(TextureFormat.RGBA4444)]
    [InlineData(TextureFormat.ARGB4444), InlineData(TextureFormat.RGBA64), InlineData(TextureFormat.RGBAFloat)]
    public void Every_format_survives_the_way_to_the_graphics_and_back(TextureFormat format)
    {
        Color32[] colors = [new(255, 0, 17, 255), new(34, 51, 68, 85), Nothing];
        var texture = new Texture2D(3, 1, format) { Filter = TextureFilter.Point };
        texture.SetPixels32(colors);
        texture.Apply(makeNoLongerReadable: true);
        var target = new RenderTexture(3, 1);
        Graphics.Copy(texture, target);
        Assert.Equal(colors, Read(target).GetPixels32());
        var back = new Texture2D(3, 1, format);
        Graphics.ReadPixels(target, new Rect(0, 0, 3, 1), back);
        Assert.Equal(colors, back.GetPixels32());
    }

    [Fact]
    public void A_copy_can_show_a_part()
    {
        var source = new Texture2D(4, 1) { Filter = TextureFilter.Point };
        source.SetPixels32([White, Red, new Color32(0, 0, 255), White]);
        source.Apply();
        var target = new RenderTexture(2, 1);
        Graphics.Copy(source, target, new Vector2(0.5f, 1), new Vector2(0.25f, 0));
        Assert.Equal([Red, new Color32(0, 0, 255)], Read(target).GetPixels32());
    }

    [Fact]
    public void A_polygon_is_filled_where_it_winds_an_odd_number_of_times()
    {
        var target = new RenderTexture(100, 100);
        var material = new Material(Shader.FromText("""
            #pragma shader Odd
            #pragma pass
            #pragma mask None
            #pragma stencil Toggle
            #pragma fragment
            void main() { result = tint; }
            #pragma pass
            #pragma stencil Toggled
            #pragma fragment
            void main() { result = tint; }
            """));
        // A star drawn in one line: its middle is covered twice.
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 4 * MathF.PI / 5);
            batch.AddVertex(new Vertex(new Vector3(50 + 45 * sin, 50 + 45 * cos, 0), new Color32(255, 0, 0, 128), default, default));
            if (i > 1) batch.AddTriangle(0, i - 1, i);
        }
        for (var round = 0; round < 2; round++)
        {
            Graphics.Clear(target, Color.Clear);
            Graphics.Draw(new DrawCall { Target = target, Material = material, Vertices = batch });
            var pixels = Read(target).GetPixels32();
            Assert.Equal(Nothing, pixels[50 * 100 + 50]);
            Assert.Equal(new Color32(128, 0, 0, 128), pixels[85 * 100 + 50]);
            Assert.Equal(new Color32(128, 0, 0, 128), pixels[62 * 100 + 20]);
        }
    }

    [Fact]
    public void A_pass_says_how_its_colours_join_those_below()
    {
        var target = new RenderTexture(2, 1);
        Graphics.Clear(target, new Color(0, 0, 1));

        var mix = With("#pragma blend ConstantAlpha OneMinusConstantAlpha", "result = vec4(tint.rgb / tint.a, 0);");
        mix.Color = Color.White.WithAlpha(0.2f);
        Fill(target, mix, Red);
        Assert.Equal(new Color32(51, 0, 204, 204), Read(target).GetPixels32()[0]);

        Fill(target, With("#pragma blend One One Minimum\n#pragma mask A"), new Color32(0, 0, 0, 51), clip: new Rect(1, 0, 1, 1));
        Assert.Equal([new Color32(51, 0, 204, 204), new Color32(51, 0, 204, 51)], Read(target).GetPixels32());

        Fill(target, With("#pragma blend Zero OneMinusSourceAlpha"), White);
        Assert.Equal([Nothing, Nothing], Read(target).GetPixels32());
    }

    [Fact]
    public void Mistakes_are_named()
    {
        var target = new RenderTexture(2, 2) { Name = "canvas" };
        var material = Plain();
        var broken = With("", "result = nonsense;");
        Fill(target, broken, White);
        Assert.Contains("'Test' does not compile", Logged[0].Text);
        Assert.Contains("FormatException", Record.Exception(() => Shader.FromText("#pragma shader X\n#pragma colour"))!.GetType().Name);

        material.MainTexture = target;
        Assert.Contains("canvas", Assert.Throws<InvalidOperationException>(() => Fill(target, material, White)).Message);
        Assert.Throws<ArgumentException>(() => Graphics.Draw(new DrawCall { Material = material }));
        Assert.Throws<ArgumentException>(() => Graphics.Draw(new DrawCall { Material = material, Vertices = batch, Pass = 1 }));
        EngineObject.Destroy(target);
        Assert.Throws<ArgumentException>(() => Graphics.Clear(target, Color.White));
        Graphics.Draw(new DrawCall { Material = new Material(Shader.Find("none of that name")), Vertices = batch });
        Exception? elsewhere = null;
        var other = new Thread(() => elsewhere = Record.Exception(() => Graphics.Clear(null, Color.White)));
        other.Start();
        other.Join();
        Assert.IsType<InvalidOperationException>(elsewhere);
    }

    [Fact]
    public void Smaller_copies_follow_the_drawing()
    {
        var target = new RenderTexture(new RenderTextureDescriptor(64, 64) { MipCount = 32, UseMipmaps = true, AutoMipmaps = true }) { Filter = TextureFilter.Trilinear };
        var small = new RenderTexture(1, 1);
        Assert.Equal(7, target.MipCount);
        foreach (var color in new[] { new Color(1, 0, 0), new Color(0, 0, 1) })
        {
            Graphics.Clear(target, Color.Black);
            Graphics.Clear(target, color, new Rect(0, 0, 32, 64));
            Graphics.Copy(target, small);
            Assert.Equal((Color32)(color * 0.5f).WithAlpha(1), Read(small).GetPixels32()[0]);
        }
    }
}
