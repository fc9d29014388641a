using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

/// <summary>Turns the window's events into input: mouse, fingers, pens and keys.</summary>
public static unsafe class WindowInput
{
    // Fingers and pens come with large numbers of their devices; the game counts from 0.
    private static readonly List<(bool IsPen, ulong Device, ulong Finger)?> Fingers = [];
    private static readonly Dictionary<ulong, Touch> Pens = [];
    private static readonly Dictionary<ulong, Vector2> PenTilts = [];

    static WindowInput() => StaticState.OnReset(() =>
    {
        Fingers.Clear();
        Pens.Clear();
        PenTilts.Clear();
    });

    /// <summary>To be called before the window system starts: no device may pose as another, or every stroke begins twice.</summary>
    public static void KeepDevicesApart()
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
    }

    /// <summary>Feeds an event, if it is one of the hands'.</summary>
    public static void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Feed(InputEvent.MouseMove(ToPixels(happened.motion.windowID, happened.motion.x, happened.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeMouseButton(happened.button);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (!happened.key.repeat) Input.Feed(InputEvent.Of((Key)happened.key.scancode, happened.key.down));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(happened.tfinger, TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(happened.tfinger, TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(happened.tfinger, TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happened.tfinger, TouchPhase.Cancelled);
                break;
            case SDL_EventType.SDL_EVENT_PEN_DOWN or SDL_EventType.SDL_EVENT_PEN_UP:
                TakePen(happened.ptouch.which, ToPixels(happened.ptouch.windowID, happened.ptouch.x, happened.ptouch.y),
                    happened.ptouch.down ? TouchPhase.Began : TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                TakePen(happened.pmotion.which, ToPixels(happened.pmotion.windowID, happened.pmotion.x, happened.pmotion.y), TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_PEN_AXIS:
                TakePenAxis(happened.paxis);
                break;
        }
    }

    private static void TakeMouseButton(in SDL_MouseButtonEvent happened)
    {
        var button = happened.button switch { 1 => 0, 3 => 1, 2 => 2, _ => -1 };
        if (button >= 0) Input.Feed(InputEvent.MouseButton(button, happened.down, ToPixels(happened.windowID, happened.x, happened.y)));
    }

    private static void TakeFinger(in SDL_TouchFingerEvent happened, TouchPhase phase)
    {
        var position = new Vector2(happened.x * Screen.Width, (1 - happened.y) * Screen.Height);
        Feed(new Touch(0, position) { Phase = phase }, (false, (ulong)happened.touchID, (ulong)happened.fingerID));
    }

    private static void TakePen(SDL_PenID pen, Vector2 position, TouchPhase phase)
    {
        var id = (ulong)pen;
        var known = Pens.TryGetValue(id, out var touch) ? touch : new Touch(0, position) { IsStylus = true, Phase = TouchPhase.Ended };
        var isDown = !known.IsOver;
        // A pen that hovers is no touch yet.
        if (phase != TouchPhase.Began && !isDown) return;
        known.Position = position;
        known.Phase = phase;
        Pens[id] = known;
        Feed(known, (true, 0, id));
    }

    private static void TakePenAxis(in SDL_PenAxisEvent happened)
    {
        var id = (ulong)happened.which;
        if (!Pens.TryGetValue(id, out var touch)) touch = new Touch(0, default) { IsStylus = true, Phase = TouchPhase.Ended };
        var lean = PenTilts.GetValueOrDefault(id);
        switch (happened.axis)
        {
            case SDL_PenAxis.SDL_PEN_AXIS_PRESSURE: touch.Pressure = happened.value; break;
            case SDL_PenAxis.SDL_PEN_AXIS_XTILT: lean.X = MathF.Tan(happened.value * MathF.PI / 180); break;
            case SDL_PenAxis.SDL_PEN_AXIS_YTILT: lean.Y = -MathF.Tan(happened.value * MathF.PI / 180); break;
            default: return;
        }
        PenTilts[id] = lean;
        touch.Altitude = MathF.Atan2(1, lean.Length());
        touch.Azimuth = MathF.Atan2(lean.Y, lean.X);
        Pens[id] = touch;
    }

    private static void Feed(Touch touch, (bool, ulong, ulong) finger)
    {
        var place = Fingers.IndexOf(finger);
        if (place < 0)
        {
            if (touch.Phase != TouchPhase.Began) return;
            place = Fingers.IndexOf(null);
            if (place < 0)
            {
                place = Fingers.Count;
                Fingers.Add(null);
            }
            Fingers[place] = finger;
        }
        touch.FingerId = place;
        if (touch.IsOver) Fingers[place] = null;
        Input.Feed(InputEvent.Of(touch));
    }

    /// <summary>The window counts in points of the desktop, from its upper left corner.</summary>
    private static Vector2 ToPixels(SDL_WindowID window, float x, float y)
    {
        int width = 0, height = 0;
        SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
        return width > 0 && height > 0
            ? new Vector2(x * Screen.Width / width, Screen.Height - y * Screen.Height / height)
            : new Vector2(x, Screen.Height - y);
    }
}
