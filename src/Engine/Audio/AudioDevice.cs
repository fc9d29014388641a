using System.Runtime.CompilerServices;
using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

/// <summary>The machine's sound output. Where there is none, a silent one keeps the time.</summary>
public static unsafe class AudioDevice
{
    private const int BufferFrames = 512;

    private static readonly float[] Buffer = new float[BufferFrames * 2];
    private static SDL_AudioStream* stream;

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
        SDL_DestroyAudioStream(stream);
        stream = null;
        AudioOutput.HasDevice = false;
    }

    private static bool TryOpen()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioOutput.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Deliver, 0);
        return stream != null && SDL_ResumeAudioStreamDevice(stream);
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

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Deliver(nint user, SDL_AudioStream* target, int wanted, int total)
    {
        try
        {
            while (wanted > 0)
            {
                var samples = Math.Min(Buffer.Length, (wanted / sizeof(float) + 1) / 2 * 2);
                AudioOutput.Mix(Buffer.AsSpan(0, samples));
                fixed (float* data = Buffer) SDL_PutAudioStreamData(target, (nint)data, samples * sizeof(float));
                wanted -= samples * sizeof(float);
            }
        }
        catch (Exception e)
        {
            EngineLog.Exception(e);
        }
    }
}
