using SkiaSharp;
using Svg.Skia;
using Vuro.ContentBuilder.Drawings;
using Vuro.Engine.Tests;

namespace Vuro.ContentBuilder.Tests;

/// <summary>Draws the built pictures through the game's own renderer.</summary>
public sealed class VectorPictureTests : DrawingTest
{
    private readonly Camera camera;

    public VectorPictureTests() : base(400, 450)
    {
        camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -1000);
        camera.Far = 3000;
        camera.Background = Color.White;
        camera.OrthographicSize = 500;
    }

    private static SceneObject Show(string path)
    {
        var picture = Resources.Load<VectorPicture>("Art/" + path)!;
        var shown = picture.Build(path);
        shown.Transform.Position = new(-picture.Sheet.Center, 0);
        return shown;
    }

    [Fact]
    public void The_hamster()
    {
        Show("hamster/hamster");
        Frames(1);
        AssertLooksLike("hamster");
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("dog/dog")]
    [InlineData("caterpillar/caterpillar-spiderweb")]
    [InlineData("interface/button-draw")]
    [InlineData("interface/hint-hand")]
    [InlineData("interface/pattern-donuts")]
    public void A_drawing_looks_as_its_svg_does_elsewhere(string path)
    {
        Show(path);
        Assert.InRange(DifferenceTo(File.ReadAllBytes(Path.Combine(ContentFolder.Path, "../../content/art", path + ".svg"))), 0, 0.8);
    }

    [Theory]
    [InlineData("M100 120C200 100 700 130 900 110V700")]
    [InlineData("M300 200L700 260 310 300 640 420 300 410Z")]
    [InlineData("M200 500C200 200 800 200 800 500S200 800 200 500")]
    [InlineData("M400 400h0M600 400h0M500 520q0.5 0 0.5 0.5")]
    public void A_pen_line_does_too(string line)
    {
        var svg = Encoding.UTF8.GetBytes($"""
            <svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 1000 1000'>
              <path fill='none' stroke='#22243C' stroke-width='40' stroke-linecap='round' stroke-linejoin='round' d='{line}'/>
            </svg>
            """);
        VectorPictureMaker.Make(DrawingReader.Read(svg)).Build("line");
        Assert.InRange(DifferenceTo(svg), 0, 0.2);
    }

    [Fact]
    public void What_shines_through_has_one_shade_everywhere()
    {
        var shadow = Show("interface/cell-dots");
        foreach (var layer in Scenes.All<MeshRenderer>().ToList()) layer.Enabled = layer.Transform.Parent!.Object.Name == "shadow";
        for (var turn = 0; turn < 12; turn++)
        {
            shadow.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * 0.03f);
            Frames(1);
            Assert.Equal(226, Read().GetPixels32().Min(p => p.R));
        }
    }

    private double DifferenceTo(byte[] file)
    {
        Frames(1);
        var drawn = Read();

        using var svg = new SKSvg();
        svg.Load(new MemoryStream(file));
        using var expected = new SKBitmap(new SKImageInfo(Screen.Width, Screen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(expected);
        canvas.Clear(SKColors.White);
        canvas.Translate(Screen.Width / 2f, Screen.Height / 2f);
        canvas.Scale(Screen.Height / (2 * camera.OrthographicSize));
        canvas.Translate(-svg.Picture!.CullRect.MidX, -svg.Picture.CullRect.MidY);
        canvas.DrawPicture(svg.Picture);
        canvas.Flush();

        var difference = 0.0;
        for (var y = 0; y < Screen.Height; y++)
            for (var x = 0; x < Screen.Width; x++)
            {
                Color32 ours = drawn.GetPixel(x, Screen.Height - 1 - y);
                var theirs = expected.GetPixel(x, y);
                difference += Math.Abs(ours.R - theirs.Red) + Math.Abs(ours.G - theirs.Green) + Math.Abs(ours.B - theirs.Blue);
            }
        return difference / (3 * Screen.Width * Screen.Height);
    }

    [Fact]
    public void Stickers_are_textures_too()
    {
        var sticker = Resources.Load<Texture2D>("Art/interface/sticker-heart")!;
        Assert.Equal((249, 221), (sticker.Width, sticker.Height));
        Assert.Equal(0, sticker.GetPixel(0, 0).A);
        var middle = sticker.GetPixel(125, 60);
        Assert.Equal(1, middle.A);
        Assert.True(middle.R > middle.B);
    }
}
