using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

// How the window stands among the others of the desktop.
public sealed unsafe partial class GameWindow
{
    /// <summary>Gives the window the picture by which the desktop shows it in its lists.</summary>
    /// <param name="file">A PNG file.</param>
    public void SetIcon(string file)
    {
        // There the program's own file has it in all sizes, and the window takes it from there.
        if (OperatingSystem.IsWindows()) return;
        var picture = SDL_LoadPNG(file);
        // Some Wayland desktops take it from the program's entry among the applications alone.
        if (picture == null || !SDL_SetWindowIcon(window, picture) && !Desktop.IsWayland) EngineLog.Warning($"The window has no icon: {SDL_GetError()}");
        SDL_DestroySurface(picture);
    }

    /// <summary>Puts the window before all others, where the desktop allows it.</summary>
    public void ComeForward()
    {
        if (!Desktop.IsWayland)
        {
            if (IsMinimized) SDL_RestoreWindow(window);
            SDL_RaiseWindow(window);
        }
        else if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == 0)
        {
            // There a window may only ask to be raised, while a new one comes before all others.
            SDL_HideWindow(window);
            SDL_ShowWindow(window);
        }
    }

    private static bool IsForFullScreen(in SDL_KeyboardEvent key) => !key.repeat &&
        (key.scancode == SDL_Scancode.SDL_SCANCODE_F11 || key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    private void ToggleFullScreen() => SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
}
