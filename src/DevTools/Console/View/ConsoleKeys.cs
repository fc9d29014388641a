/*
 * Sorts window events into those that the console takes and those left to the game, told apart by
 * what Take returns. Keys go through Press, while typed characters come as text input events,
 * which SDL sends only between the start and stop in TakeText; so that must follow when a key here
 * opens or closes the console. Mouse events count where the view covers the pointer, and a release
 * counts wherever it happens if its press was taken.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Gives the console the keyboard while it is open, and the mouse while that is over it. The key beside 1 opens and closes it.</summary>
public sealed unsafe class ConsoleKeys(DeveloperConsole console, ConsoleWindow view, GameWindow window)
{
    private const int WheelLines = 3;

    /// <summary>
    /// Looked up by scancode, the place on the keyboard, so these work alike in all layouts.
    /// </summary>
    private static readonly Dictionary<SDL_Scancode, ConsoleKey> Keys = new()
    {
        [SDL_Scancode.SDL_SCANCODE_RETURN] = ConsoleKey.Enter,
        [SDL_Scancode.SDL_SCANCODE_KP_ENTER] = ConsoleKey.Enter,
        [SDL_Scancode.SDL_SCANCODE_ESCAPE] = ConsoleKey.Escape,
        [SDL_Scancode.SDL_SCANCODE_TAB] = ConsoleKey.Tab,
        [SDL_Scancode.SDL_SCANCODE_BACKSPACE] = ConsoleKey.Backspace,
        [SDL_Scancode.SDL_SCANCODE_DELETE] = ConsoleKey.Delete,
        [SDL_Scancode.SDL_SCANCODE_UP] = ConsoleKey.UpArrow,
        [SDL_Scancode.SDL_SCANCODE_DOWN] = ConsoleKey.DownArrow,
        [SDL_Scancode.SDL_SCANCODE_LEFT] = ConsoleKey.LeftArrow,
        [SDL_Scancode.SDL_SCANCODE_RIGHT] = ConsoleKey.RightArrow,
        [SDL_Scancode.SDL_SCANCODE_HOME] = ConsoleKey.Home,
        [SDL_Scancode.SDL_SCANCODE_END] = ConsoleKey.End,
        [SDL_Scancode.SDL_SCANCODE_PAGEUP] = ConsoleKey.PageUp,
        [SDL_Scancode.SDL_SCANCODE_PAGEDOWN] = ConsoleKey.PageDown,
    };

    /// <summary>
    /// Set by a press on the console, so that its release is taken too, even if the pointer has
    /// left or the click has closed the console.
    /// </summary>
    private bool isPressed;

    /// <returns>True for what the game is not to feel.</returns>
    public bool Take(SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.scancode == SDL_Scancode.SDL_SCANCODE_GRAVE:
                // A held key repeats; only its first press toggles, but the repeats are still kept
                // from the game.
                if (!happened.key.repeat) Toggle(happened.key.windowID);
                return true;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when console.IsOpen:
                // After scrolling with the wheel, a key brings the selected row back into view.
                view.FollowSelection();
                Press(happened.key);
                // The key may have closed the console, as Toggle would, so text input has to stop
                // here as well.
                if (!console.IsOpen) TakeText(false, happened.key.windowID);
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when console.IsOpen:
                view.FollowSelection();
                console.Type(happened.text.GetText() ?? "");
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when view.Covers(Place(happened.wheel.mouse_x, happened.wheel.mouse_y)):
                // One notch gives 3 lines; a fine wheel's 0.1 gives 0.3, which rounds to none.
                view.Scroll((int)MathF.Round(happened.wheel.y * WheelLines));
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when view.Covers(Place(happened.button.x, happened.button.y)):
                isPressed = true;
                if (happened.button.button == 1) view.Click(Place(happened.button.x, happened.button.y));
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when isPressed:
                isPressed = false;
                return true;
            default:
                return false;
        }
    }

    private Vector2 Place(float x, float y) => window.ToScreen(new Vector2(x, y));

    private void Toggle(SDL_WindowID id)
    {
        console.Toggle();
        TakeText(console.IsOpen, id);
    }

    private static void TakeText(bool isOn, SDL_WindowID id)
    {
        var target = SDL_GetWindowFromID(id);
        if (isOn) SDL_StartTextInput(target); else SDL_StopTextInput(target);
    }

    private void Press(in SDL_KeyboardEvent key)
    {
        var isControlHeld = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        // Other keys without Ctrl or the GUI key are dropped here, since their characters arrive
        // as text input.
        if (Keys.TryGetValue(key.scancode, out var known)) console.Press(known, isControlHeld);
        else if (!isControlHeld) return;
        else if (key.key == SDL_Keycode.SDLK_V) console.Type(SDL_GetClipboardText() ?? "");
        else if (key.key == SDL_Keycode.SDLK_C) SDL_SetClipboardText(console.Edited != null ? console.Prompt.Text : console.Selected is { } row ? row.Value == "" ? row.Label : row.Value : console.Prompt.Text);
        else if (key.key == SDL_Keycode.SDLK_S) console.Press(ConsoleKey.S, isControlHeld: true);
    }
}
