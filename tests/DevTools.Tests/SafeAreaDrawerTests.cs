using Vuro.Drawing.SafeArea.Debugging;

namespace Vuro.ToolKit.Presentation.Tests;

public class SafeAreaDrawerTests() : DrawingTest(1440, 600)
{
    [Fact]
    public void The_command_shows_the_safe_area_and_takes_it_away()
    {
        new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>().Background = Color.White;
        new SafeAreaDrawCommand().Execute();
        Frames(1);
        var shown = Read();
        Assert.Equal((1f, 0.7f), (shown.GetPixel(10, 50).R, shown.GetPixel(10, 50).G), Nearly);
        Assert.Equal((0.7f, 0.85f), (shown.GetPixel(720, 50).R, shown.GetPixel(720, 50).G), Nearly);
        new SafeAreaDrawCommand().Execute();
        Frames(1);
        Assert.All(Read().GetPixels32(), p => Assert.Equal(new Color32(255, 255, 255), p));

        static bool Nearly((float R, float G) a, (float R, float G) b) => MathF.Abs(a.R - b.R) < 0.02f && MathF.Abs(a.G - b.G) < 0.02f;
    }
}
