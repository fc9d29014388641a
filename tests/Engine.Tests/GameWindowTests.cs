using SDL;
using static SDL.SDL3;

namespace Vuro.Engine.Tests;

public class GameWindowTests : DrawingTest
{
    private sealed class Script : Behaviour
    {
        public readonly List<string> Heard = [];
        private int frame;
        private double stoppedAt;

        protected override void OnPause(bool paused) => Heard.Add(paused ? "paused" : "resumed");
        protected override void OnQuit() => Heard.Add("quit");

        protected override void Update()
        {
            switch (++frame)
            {
                case 2:
                    Push(new SDL_Event { button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true } });
                    Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                    break;
                case 3: stoppedAt = Time.Now; break;
                case 4: Heard.Add(Time.Now == stoppedAt ? "time stands" : "time goes"); Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED); break;
                case 5: Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION); break;
                case 6: Heard.Add(Input.IsMouseHeld(0) ? "still painting" : Time.Now == stoppedAt ? "time stands" : "time goes"); Push(SDL_EventType.SDL_EVENT_QUIT); break;
            }
        }

        private static void Push(SDL_EventType type) => Push(new SDL_Event { type = (uint)type });

        private static unsafe void Push(SDL_Event e) => SDL_PushEvent(&e);
    }

    [Fact]
    public void A_hidden_window_stops_game_time_and_a_closed_one_ends_the_game()
    {
        GameLoop.Reset();
        var script = new SceneObject("script").AddComponent<Script>();
        Window.Run();
        Assert.Equal(["paused", "time stands", "resumed", "time goes", "paused", "quit"], script.Heard);
        Assert.True(GameLoop.IsQuitting);
    }

    [Fact]
    public void The_sizes_that_the_display_offers_are_known()
    {
        Assert.NotEmpty(Screen.Resolutions);
        Assert.All(Screen.Resolutions, static size => Assert.True(size is { Width: > 0, Height: > 0 }));
    }

    private sealed class Resizing : Behaviour
    {
        public static readonly List<string> Seen = [];
        private int frame;

        protected override unsafe void Update()
        {
            switch (++frame)
            {
                case 2: Resize(640, 720); break;
                case 3:
                    Seen.Add(FormattableString.Invariant($"{Screen.Width} x {Screen.Height} drawn as {Screen.PictureSize}, its top left at {GameWindow.Current!.ToScreen(new Vector2(0, 180))}"));
                    Scenes.Load("next");
                    break;
            }
        }
    }

    private static unsafe void Resize(int width, int height)
    {
        int count;
        var windows = SDL_GetWindows(&count);
        SDL_SetWindowSize(windows[0], width, height);
        SDL_SyncWindow(windows[0]);
        SDL_free(windows);
    }

    [Fact]
    public void A_resized_window_shows_the_scene_in_its_old_shape_and_the_next_one_in_its_own()
    {
        GameLoop.Reset();
        Resizing.Seen.Clear();
        Screen.SetSize(1280, 720);
        Scenes.Define(0, "first", static () => new SceneObject("resizing").AddComponent<Resizing>());
        Scenes.Define(1, "next", () =>
        {
            Resizing.Seen.Add($"{Screen.Width} x {Screen.Height} drawn as {Screen.PictureSize}");
            Window.Close();
        });
        Scenes.Load(0);
        Window.Run();

        // The window hears of its old size only while it runs, and later tests count on that size.
        Resize(1280, 720);
        GameLoop.Reset();
        Scenes.Define(0, "end", Window.Close);
        Scenes.Load(0);
        Window.Run();
        Assert.Equal(["1280 x 720 drawn as (640, 360), its top left at <0, 720>", "640 x 720 drawn as (640, 720)"], Resizing.Seen);
    }
}
