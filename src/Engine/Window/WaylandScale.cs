using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

/// <summary>Not every Wayland desktop tells a window that its screen shows everything larger from now on; SDL asks only when the window comes to another screen.</summary>
internal static unsafe partial class WaylandScale
{
    private const string Library = "libwayland-client.so.0";

    /// <summary>Lets SDL hear that the window has left its screen and come back.</summary>
    public static void TakeAnew(SDL_Window* window)
    {
        var surface = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0);
        var screen = SDL_GetPointerProperty(SDL_GetDisplayProperties(SDL_GetDisplayForWindow(window)), SDL_PROP_DISPLAY_WAYLAND_WL_OUTPUT_POINTER, 0);
        if (surface == 0 || screen == 0) return;
        var listener = wl_proxy_get_listener(surface);
        var data = wl_proxy_get_user_data(surface);
        listener->Leave(data, surface, screen);
        listener->Enter(data, surface, screen);
    }

    private struct SurfaceListener
    {
        public delegate* unmanaged[Cdecl]<nint, nint, nint, void> Enter, Leave;
    }

    [LibraryImport(Library)]
    private static partial nint wl_proxy_get_user_data(nint proxy);

    [LibraryImport(Library)]
    private static partial SurfaceListener* wl_proxy_get_listener(nint proxy);
}
