using Vuro.ToolKit.AnimatorsTools;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

public class ScreenTests : DrawingTest
{
    private static Camera MakeCamera()
    {
        var camera = new SceneObject("eye") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Background = Color.Black;
        return camera;
    }

    /// <summary>How bright the middle of the picture is, frame by frame.</summary>
    private static int[] Brightness(int frames, float seconds = 0.05f) =>
        [.. Enumerable.Range(0, frames).Select(_ =>
        {
            Frames(1, seconds);
            return (int)Read().GetPixels32()[Screen.Width * (Screen.Height / 2) + Screen.Width / 2].R;
        })];

    [Fact]
    public void A_camera_flashes_and_then_sees_as_before()
    {
        var camera = MakeCamera();
        var flash = camera.Object.AddComponent<Screenshotter>();
        Frames(2);
        var far = camera.Far;
        flash.GrabFrame("", ensureDirs: false);
        var seen = Brightness(6);
        Assert.Equal([255, 255], seen[..2]);
        Assert.InRange(seen[2], 50, 200);
        Assert.Equal(0, seen[^1]);
        Assert.Equal((far, false), (camera.Far, flash.Enabled));
        flash.GrabFrame("", ensureDirs: false);
        Assert.Equal(255, Brightness(1)[0]);
    }

    [Fact]
    public void A_scene_comes_out_of_white_and_goes_into_another_one()
    {
        Scenes.Define(5, "next", () => MakeCamera());
        MakeCamera();
        var fader = new SceneObject("fader").AddComponent<SceneFader>();
        var coming = Brightness(7);
        Assert.Equal(255, coming[0]);
        Assert.Equal(0, coming[^1]);
        Assert.Equal(coming.OrderDescending(), coming);

        fader.LoadScene(5);
        Assert.Equal("", Scenes.Active.Name);
        var going = Brightness(5);
        Assert.Equal(going.Order(), going);
        Frames(2);
        Assert.Equal("next", Scenes.Active.Name);
    }

    [Fact]
    public void A_moving_part_keeps_its_colour()
    {
        var part = new SceneObject("eye lid");
        var (usual, closed) = (new Material(Shader.Find("Unlit/TintedTextureShader")), new Material(Shader.Find("Unlit/TintedTextureShader")));
        var renderer = part.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = usual;
        var drawable = part.AddComponent<ContourDrawable>();
        drawable.deriv_info = new ContourDerivativeInfo { DstFrames = [closed] };
        drawable.AverageColor = new Color32(200, 100, 0);
        var frames = part.AddComponent<ContourFrameAnim>();

        MessageBus.Dispatch(VrAnimReplaceTextures.ReplaceTextureEvent, 0, part);
        Assert.Equal(new Color32(200, 100, 0), (Color32)renderer.SharedMaterial!.Color);
        frames.ReplaceTexture(7);
        Assert.Equal(Color.White, renderer.SharedMaterial!.Color);
        Assert.Equal(Color.White, closed.Color);

        frames.ReplaceTexture(0);
        frames.Enabled = false;
        Assert.Equal(Color.White, renderer.SharedMaterial!.Color);
    }
}
