using System.Runtime.CompilerServices;
using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

/// <summary>The machine's sound output. Where there is none, a silent one keeps the time.</summary>
public static unsafe class AudioDevice
{
    private const int FrameSize = 2 * sizeof(float);

    /// <summary>In milliseconds. Two thirds of what is mixed ahead are always there, longer than any collection takes.</summary>
    private const int Pace = 40;

    /// <summary>A device that is suspended takes no sound, and its driver would wait for that for ever.</summary>
    private static readonly TimeSpan PatienceAtClose = TimeSpan.FromSeconds(0.5);

    private static SDL_AudioStream* stream;
    private static Thread? mixer;
    private static volatile bool isClosing;

    /// <summary>Lets everything sound from now on.</summary>
    /// <param name="isSilent">Plays to nobody, for runs that no one listens to.</param>
    public static void Open(bool isSilent = false)
    {
        if (stream != null) return;
        AudioOutput.HasDevice = true;
        if (isSilent) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        else KeepDriverQuiet();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "1024"u8);
        if (TryOpen()) return;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        AudioOutput.HasDevice = TryOpen();
    }

    public static void Close()
    {
        if (stream == null) return;
        isClosing = true;
        AudioOutput.Started.Set();
        Task.Run(static () =>
        {
            mixer?.Join();
            SDL_DestroyAudioStream(stream);
            stream = null;
        }).Wait(PatienceAtClose);
        AudioOutput.HasDevice = false;
    }

    private static bool TryOpen()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioOutput.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream == null || !SDL_ResumeAudioStreamDevice(stream)) return false;
        isClosing = false;
        mixer = new Thread(Run) { IsBackground = true, Name = "Sound mixer" };
        mixer.Start();
        return true;
    }

    /// <summary>On a machine without a sound card, Linux's library for them fills the terminal with dozens of lines.</summary>
    private static void KeepDriverQuiet()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library) &&
            NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint text) { }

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
        if (AudioOutput.HasBeginning())
        {
            // The device must take nothing between the look at what it has and the sound in its place.
            SDL_LockAudioStream(stream);
            try
            {
                var sound = ahead.Begin(FramesLeft());
                SDL_ClearAudioStream(stream);
                Put(sound);
            }
            finally
            {
                SDL_UnlockAudioStream(stream);
            }
        }
        else Put(ahead.Continue(FramesLeft()));
    }

    private static int FramesLeft() => SDL_GetAudioStreamQueued(stream) / FrameSize;

    private static void Put(ReadOnlySpan<float> sound)
    {
        fixed (float* data = sound) SDL_PutAudioStreamData(stream, (nint)data, sound.Length * sizeof(float));
    }
}
