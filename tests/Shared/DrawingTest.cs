using System.Runtime.CompilerServices;

namespace Vuro.Engine.Tests;

/// <summary>
/// For tests that draw: the window is real but off screen, frames run under the test's clock, and <see cref="AssertLooksLike"/>
/// compares what came out with a stored picture.
/// </summary>
public abstract class DrawingTest : EngineTest
{
    /// <param name="width">Small pictures make fast tests.</param>
    /// <param name="showsFrames">Off, cameras draw nothing, and long plays go by fast.</param>
    protected DrawingTest(int width = 320, int height = 180, bool showsFrames = true)
    {
        Window = GameWindow.Current ?? GameWindow.Open("test", (1280, 720), "offscreen");
        Window.TakeThread();
        Screen.SetSize(width, height);
        if (showsFrames) Window.JoinGameLoop();
        Graphics.Clear(null, Color.White);
        // Stored pictures must not depend on which fonts a machine has beside the usual one.
        Fonts.Preferred = ["DejaVu Sans"];
    }

    protected GameWindow Window { get; }

    public override void Dispose()
    {
        base.Dispose();
        Window.LetGoOfThread();
        GC.SuppressFinalize(this);
    }

    /// <summary>The pixels of a drawing; of the screen when none is named.</summary>
    protected static Texture2D Read(RenderTexture? target = null)
    {
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        var picture = new Texture2D(width, height);
        Graphics.ReadPixels(target, new Rect(0, 0, width, height), picture);
        return picture;
    }

    /// <summary>
    /// Compares with Pictures/<paramref name="name"/>.png beside the test's source. On a failure the picture as it is and the
    /// difference lie in artifacts/pictures; if it is right, it takes the stored one's place.
    /// </summary>
    /// <param name="tolerance">How far a colour channel may differ, out of 255.</param>
    /// <param name="share">How large a part of the pixels may differ more than that.</param>
    protected static void AssertLooksLike(string name, RenderTexture? target = null, int tolerance = 6, double share = 0.001, [CallerFilePath] string source = "") =>
        PictureComparison.Check(Read(target), Path.Combine(Path.GetDirectoryName(source)!, "Pictures", name + ".png"), tolerance, share);
}
