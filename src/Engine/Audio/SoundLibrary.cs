using SDL;

namespace Vuro.Engine;

/// <summary>
/// A second copy of the window's library, for sound alone. It handles outputs that come and go on the thread that began it, and
/// waits there for a sound server that may hang: in the window's own copy that would be the thread of the window.
/// </summary>
internal static unsafe partial class SoundLibrary
{
    private const string Library = "SDL3-sound";

    [LibraryImport(Library)]
    public static partial void SDL_SetHint(ReadOnlySpan<byte> name, ReadOnlySpan<byte> value);

    [LibraryImport(Library)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool SDL_InitSubSystem(SDL_InitFlags flags);

    [LibraryImport(Library)]
    public static partial void SDL_QuitSubSystem(SDL_InitFlags flags);

    [LibraryImport(Library)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool SDL_PollEvent(SDL_Event* e);

    [LibraryImport(Library)]
    public static partial byte* SDL_GetAudioDeviceName(SDL_AudioDeviceID device);

    [LibraryImport(Library)]
    public static partial SDL_AudioStream* SDL_OpenAudioDeviceStream(SDL_AudioDeviceID device, SDL_AudioSpec* format, nint callback, nint data);

    [LibraryImport(Library)]
    public static partial void SDL_ResumeAudioStreamDevice(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial void SDL_DestroyAudioStream(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial void SDL_LockAudioStream(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial void SDL_UnlockAudioStream(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial int SDL_GetAudioStreamQueued(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial void SDL_ClearAudioStream(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial void SDL_PutAudioStreamData(SDL_AudioStream* stream, float* data, int size);
}
