namespace Vuro.Engine;

/// <summary>
/// Moves all sound on, and hands it to the loudspeaker. Where nothing takes it, it goes on unheard, and whatever waits for its end
/// does too.
/// </summary>
public static class SoundThread
{
    /// <summary>In milliseconds. Two thirds of what is mixed ahead are always there, longer than any collection takes.</summary>
    private const int Pace = 40;

    private static Loudspeaker? speaker;
    private static Thread? thread;
    private static volatile bool isStopping;

    public static bool IsRunning => thread != null;

    /// <summary>Lets everything sound from now on, and waits for no device.</summary>
    /// <param name="isSilent">Plays to nobody, for runs that no one listens to.</param>
    public static void Start(bool isSilent = false)
    {
        if (IsRunning) return;
        speaker = isSilent ? null : new Loudspeaker();
        isStopping = false;
        thread = new Thread(Run) { IsBackground = true, Name = "Sound mixer" };
        thread.Start();
    }

    public static void Stop()
    {
        if (thread == null) return;
        isStopping = true;
        SoundMix.Started.Set();
        thread.Join();
        speaker?.Dispose();
        thread = null;
    }

    private static void Run()
    {
        var ahead = new SoundAhead();
        while (!isStopping)
        {
            Guard.Run(ahead, Feed);
            SoundMix.Started.WaitOne(Pace);
        }
    }

    private static void Feed(SoundAhead ahead)
    {
        var unheard = speaker is { IsAwaited: true } ? SoundAhead.Frames : ahead.LeftByClock;
        if (speaker?.TryPlay(ahead, unheard) == true) return;
        if (SoundMix.HasBeginning()) ahead.Begin(unheard);
        else ahead.Continue(unheard);
    }
}
