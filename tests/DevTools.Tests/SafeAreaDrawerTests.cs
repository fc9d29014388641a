using Vuro.Drawing.SafeArea.Debugging;
using Vuro.ToolKit.DebugConsole;

namespace Vuro.ToolKit.DevTools.Tests;

public class SafeAreaDrawerTests() : DrawingTest(1440, 600)
{
    [Fact]
    public void The_page_shows_the_safe_area_and_takes_it_away()
    {
        new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>().Background = Color.White;
        var outside = new SceneObject("Out of the picture");
        outside.Transform.Position = new(100, 0, 10);
        outside.AddComponent<BoxCollider2D>().Size = new(20);
        var page = new SafeAreaDrawViewBuilder(new ConsoleChanges());
        Press("Create/Update");
        Frames(1);
        var shown = Read();
        Assert.Equal((1f, 0.7f), (shown.GetPixel(10, 50).R, shown.GetPixel(10, 50).G), Nearly);
        Assert.Equal((0.7f, 0.85f), (shown.GetPixel(720, 50).R, shown.GetPixel(720, 50).G), Nearly);
        // What lies below it is touched where the scene's own camera shows it.
        Assert.Null(TouchTarget.At(new(820, 300)).Thing);
        page.Categories[0].Rows.OfType<CheckboxRow>().First(static r => r.Label == "Cutouts").Toggle();
        Press("Create/Update");
        Frames(1);
        Assert.Equal(Color.White, Read().GetPixel(10, 50));
        Press("Destroy");
        Frames(1);
        Assert.All(Read().GetPixels32(), p => Assert.Equal(new Color32(255, 255, 255), p));

        void Press(string label) => page.Categories[0].Rows.OfType<ButtonRow>().First(r => r.Label == label).Press();

        static bool Nearly((float R, float G) a, (float R, float G) b) => MathF.Abs(a.R - b.R) < 0.02f && MathF.Abs(a.G - b.G) < 0.02f;
    }
}
