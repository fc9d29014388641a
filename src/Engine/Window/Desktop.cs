using System.Globalization;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

/// <summary>The user's desktop, and what can be asked of it without a window.</summary>
public static unsafe partial class Desktop
{
    private static readonly TimeSpan MessageTime = TimeSpan.FromMinutes(1);

    /// <summary>How long the screen stays bright while nobody touches anything; after that the desktop decides.</summary>
    public static TimeSpan BrightTime { private get; set; }

    /// <summary>What a line of more than 100 letters has before the last blank that fits.</summary>
    [GeneratedRegex("(?=.{101})(.{1,100}) ")]
    private static partial Regex TooLong { get; }

    internal static bool IsWayland => SDL_GetCurrentVideoDriver() == "wayland";

    /// <summary>GNOME leaves it to each program to draw one, for which SDL has this library.</summary>
    private static bool LacksTitleBar =>
        Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME") == true && !NativeLibrary.TryLoad("libdecor-0.so.0", out _);

    /// <summary>Connects with it, and shows nothing yet.</summary>
    /// <param name="videoDriver">One of SDL's; "offscreen" needs no display. None lets SDL choose.</param>
    /// <exception cref="StartFailure">There is no display.</exception>
    public static void Reach(string? videoDriver = null)
    {
        WindowInput.KeepDevicesApart();
        // Left to itself, SDL goes through XWayland on most desktops, which shows blocks for pixels on a fine screen.
        if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 }) videoDriver ??= LacksTitleBar ? "x11,wayland" : "wayland,x11";
        if (videoDriver != null) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, videoDriver);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        // For the keyboard SDL switches the C library to the user's language and back. Another thread that asks for that language
        // for the first time just then reads a name that is gone, which ends the program; from now on it is known.
        _ = CultureInfo.CurrentCulture;
        Connect();
    }

    /// <summary>
    /// Begins anew with Mesa's software renderer, which draws the game well. Old graphics cards offer too little for it, and some
    /// drivers are broken.
    /// </summary>
    internal static T WithoutCard<T>(Func<T> open)
    {
        const string wish = "LIBGL_ALWAYS_SOFTWARE";
        SDL_setenv_unsafe(wish, "1", 1);
        try
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            Connect();
            return open();
        }
        finally
        {
            // A browser that the game opens has nothing to do with it.
            SDL_unsetenv_unsafe(wish);
        }
    }

    private static void Connect()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new StartFailure($"There is no desktop to show the game on ({SDL_GetError()}).");
        X11.OutliveErrors();
    }

    /// <summary>Shows a text and waits until it is closed, but not for ever: perhaps nobody is there. Without a display it does nothing.</summary>
    public static void ShowMessage(string title, string message) => Task.Run(() => Guard.Run(() =>
    {
        // Also where the text says that SDL is missing.
        if (OperatingSystem.IsWindows()) MessageBox(0, message, title, 0);
        // A long line would make the box wider than the screen, with its button outside.
        else SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, TooLong.Replace(message, "$1\n"), null);
    })).Wait(MessageTime);

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, uint kind);

    /// <summary>The largest window of 16:9 that fits.</summary>
    internal static (int Width, int Height) RoomForWindow()
    {
        const int titleBar = 40, panel = 48;
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return (1280, 720);
        // No program is told there what the desktop's panels cover.
        if (IsWayland) room.h -= panel;
        var unit = Math.Min(room.w / 16, (room.h - titleBar) / 9);
        return (unit * 16, unit * 9);
    }

    /// <summary>The sizes in pixels that the main display can show, its present one first; none without a display.</summary>
    internal static IReadOnlyList<(int Width, int Height)> Resolutions()
    {
        var display = SDL_GetPrimaryDisplay();
        var present = SDL_GetDesktopDisplayMode(display);
        if (present == null) return [];
        using var offered = SDL_GetFullscreenDisplayModes(display);
        var sizes = new List<(int, int)> { SizeOf(*present) };
        for (var i = 0; i < offered?.Count; i++) sizes.Add(SizeOf(offered[i]));
        return sizes;

        static (int, int) SizeOf(in SDL_DisplayMode mode) => ((int)(mode.w * mode.pixel_density), (int)(mode.h * mode.pixel_density));
    }

    /// <param name="quiet">Since somebody last touched anything.</param>
    internal static void KeepBright(TimeSpan quiet)
    {
        var isKept = quiet < BrightTime;
        if (SDL_ScreenSaverEnabled() != isKept) return;
        if (isKept) SDL_DisableScreenSaver(); else SDL_EnableScreenSaver();
    }
}
