using SkiaSharp;
using Svg.Skia;
using Vuro.Engine;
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
        Frames(1);
        var drawn = Read();

        using var svg = new SKSvg();
        svg.Load(Path.Combine(ContentFolder.Path, "../../content/art", path + ".svg"));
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
        Assert.InRange(difference / (3 * Screen.Width * Screen.Height), 0, 0.8);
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
