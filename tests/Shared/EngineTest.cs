using System.Collections.Immutable;
using System.Globalization;

namespace Vuro.Engine.Tests;

/// <summary>Gives each test an engine as before its first frame, with a clock and a data folder of the test's own.</summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>Goes along into all threads and tasks that a test begins; some of them outlast it.</summary>
    private static readonly AsyncLocal<EngineTest?> Current = new();

    /// <summary>What was logged since the test began, or since it has emptied this, on any thread.</summary>
    protected ImmutableList<EngineLogEntry> Logged = [];

    private readonly string dataFolder = Path.Combine(Path.GetTempPath(), $"vuro-test-{Guid.NewGuid():N}");

    protected EngineTest()
    {
        GameLoop.Reset();
        DataFolder.Path = dataFolder;
        Host.MustAnswer = false;
        // The game speaks English to whoever runs the tests.
        CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        Current.Value = this;
        EngineLog.Handler = Note;
    }

    public virtual void Dispose()
    {
        GameLoop.Reset();
        EngineLog.Handler = EngineLog.WriteToTerminal;
        if (Directory.Exists(dataFolder)) Directory.Delete(dataFolder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Takes what the engine logs, unless an earlier test has caused it.</summary>
    protected void Note(EngineLogEntry entry)
    {
        if (Current.Value is null || Current.Value == this) ImmutableInterlocked.Update(ref Logged, static (all, added) => all.Add(added), entry);
    }

    protected static void Frames(int count, float seconds = 1 / 60f)
    {
        for (var i = 0; i < count; i++) GameLoop.Frame(seconds);
    }

    /// <summary>Runs frames until something from another thread or process has arrived.</summary>
    protected static void FramesUntil(Func<bool> isDone, float seconds = 1 / 60f)
    {
        for (var tries = 0; !isDone(); tries++)
        {
            Assert.True(tries < 20000, "It never came.");
            GameLoop.Frame(seconds);
            Thread.Sleep(1);
        }
    }
}
