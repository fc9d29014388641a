namespace Vuro.Engine;

/// <summary>The machine's sound output. Where nothing takes the sound, it goes on unheard, and whatever waits for its end does too.</summary>
public static class AudioDevice
{
    /// <summary>In milliseconds. Two thirds of what is mixed ahead are always there, longer than any collection takes.</summary>
    private const int Pace = 40;

    private static Loudspeaker? speaker;
    private static Thread? mixer;
    private static volatile bool isClosing;

    /// <summary>Lets everything sound from now on, and waits for no device.</summary>
    /// <param name="isSilent">Plays to nobody, for runs that no one listens to.</param>
    public static void Open(bool isSilent = false)
    {
        if (mixer != null) return;
        AudioOutput.HasMixer = true;
        speaker = isSilent ? null : new Loudspeaker();
        isClosing = false;
        mixer = new Thread(Run) { IsBackground = true, Name = "Sound mixer" };
        mixer.Start();
    }

    public static void Close()
    {
        if (mixer == null) return;
        isClosing = true;
        AudioOutput.Started.Set();
        mixer.Join();
        mixer = null;
        speaker?.Dispose();
        AudioOutput.HasMixer = false;
    }

    /// <summary>Some device of the machine has gone, maybe the one that plays.</summary>
    internal static void NoteLoss() => speaker?.OpenAnew();

    private static void Run()
    {
        var ahead = new SoundAhead();
        while (!isClosing)
        {
            Guard.Run(ahead, Feed);
            AudioOutput.Started.WaitOne(Pace);
        }
    }

    private static void Feed(SoundAhead ahead)
    {
        var unheard = speaker is { IsAwaited: true } ? SoundAhead.Frames : ahead.LeftByClock;
        if (speaker?.TryPlay(ahead, unheard) == true) return;
        if (AudioOutput.HasBeginning()) ahead.Begin(unheard);
        else ahead.Continue(unheard);
    }
}
