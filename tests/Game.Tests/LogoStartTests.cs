namespace Game.Tests;

public sealed class LogoStartTests() : DrawingTest(showsFrames: false)
{
    [Fact]
    public void The_logo_begins_on_a_thread_that_cannot_draw()
    {
        ToolKitInstaller.Start();
        GameScenes.Define();
        Scenes.Load(0);
        var begin = new Thread(() =>
        {
            GameLoop.Frame(0);
            GameLoop.Frame(0);
        });
        begin.Start();
        begin.Join();
        Window.JoinGameLoop();
        Frames(20);
        Assert.DoesNotContain(Logged, l => l.Level is EngineLogLevel.Error or EngineLogLevel.Exception);
        Assert.Contains(Read().GetPixels32(), p => p.R < 100);
    }
}
