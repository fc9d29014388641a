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
                case 2: Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED); break;
                case 3: stoppedAt = Time.Now; break;
                case 4: Heard.Add(Time.Now == stoppedAt ? "time stands" : "time goes"); Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED); break;
                case 6: Heard.Add(Time.Now == stoppedAt ? "time stands" : "time goes"); Push(SDL_EventType.SDL_EVENT_QUIT); break;
            }
        }

        private static unsafe void Push(SDL_EventType type)
        {
            var e = new SDL_Event { type = (uint)type };
            SDL_PushEvent(&e);
        }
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
}
