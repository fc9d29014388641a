using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using SDL;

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

    private sealed class Player : Behaviour
    {
        public IEnumerator Play = null!;

        protected override void Start() => StartRoutine(Play);
    }

    /// <summary>Runs the window as a user has it, 1280 x 720 pixels large, until the routine has ended.</summary>
    protected void RunWindow(IEnumerator play)
    {
        Exception? failure = null;
        GameLoop.Reset();
        Screen.SetSize(1280, 720);
        Scenes.Define(-1, "before", () =>
        {
            var player = new SceneObject("player");
            player.SurviveSceneLoads();
            player.AddComponent<Player>().Play = PlayAndClose();
        });
        Scenes.Load(-1);
        Window.Run();
        GameLoop.Reset();
        if (failure != null) ExceptionDispatchInfo.Throw(failure);

        IEnumerator PlayAndClose()
        {
            while (IsGoingOn()) yield return play.Current;
            // Later tests count on the size.
            Resize(1280, 720);
            yield return Wait.Until(static () => Screen.WindowSize == (1280, 720));
            Window.Close();
        }

        bool IsGoingOn()
        {
            try
            {
                return play.MoveNext();
            }
            catch (Exception e)
            {
                failure = e;
                return false;
            }
        }
    }

    /// <summary>What a user does at the window's edge; it is heard of in the next frame of <see cref="RunWindow"/>.</summary>
    protected static unsafe void Resize(int width, int height)
    {
        using var windows = SDL3.SDL_GetWindows()!;
        SDL3.SDL_SetWindowSize(windows[0], width, height);
        SDL3.SDL_SyncWindow(windows[0]);
    }

    /// <summary>The pixels of a drawing; of the screen when none is named.</summary>
    protected static Texture2D Read(RenderTexture? target = null)
    {
        var (width, height) = target == null ? Screen.PictureSize : (target.Width, target.Height);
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
