namespace Vuro.Engine.Tests;

/// <summary>Gives each test an engine as before its first frame, under a clock of the test's own.</summary>
public abstract class EngineTest : IDisposable
{
    protected readonly List<EngineLogEntry> Logged = [];

    protected EngineTest()
    {
        GameLoop.Reset();
        EngineLog.Handler = Logged.Add;
    }

    public virtual void Dispose()
    {
        GameLoop.Reset();
        EngineLog.Handler = EngineLog.WriteToTerminal;
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count, float seconds = 1 / 60f)
    {
        for (var i = 0; i < count; i++) GameLoop.Frame(seconds);
    }
}
