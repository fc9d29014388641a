using SDL;
using static SDL.SDL3;

namespace Vuro.Engine;

/// <summary>Turns the window's events into input: mouse, fingers, pens and keys.</summary>
public static unsafe class WindowInput
{
    // Fingers and pens come with large numbers of their devices; the game counts from 0.
    private static readonly List<((bool IsPen, ulong Device, ulong Finger) Id, Touch Latest)?> Fingers = [];
    private static readonly Dictionary<ulong, Touch> Pens = [];
    private static readonly Dictionary<ulong, Vector2> PenTilts = [];

    // What LiftAll took from the page although it is still held.
    private static readonly HashSet<(bool, ulong, ulong)> LiftedFingers = [];
    private static readonly HashSet<int> HeldButtons = [], LiftedButtons = [];
    private static Vector2 mouse;

    static WindowInput() => StaticState.OnReset(() =>
    {
        Fingers.Clear();
        Pens.Clear();
        PenTilts.Clear();
        LiftedFingers.Clear();
        HeldButtons.Clear();
        LiftedButtons.Clear();
    });

    /// <summary>To be called before the window system starts: no device may pose as another, or every stroke begins twice.</summary>
    public static void KeepDevicesApart()
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
    }

    /// <summary>
    /// For when the picture moves under the hands: everything that is held is lifted where it was, and comes down again with
    /// its next movement, where it then is. So no stroke jumps across the page. It comes down on no button: nobody has pressed
    /// the one that happens to lie there now.
    /// </summary>
    public static void LiftAll()
    {
        foreach (var button in HeldButtons) Input.Feed(InputEvent.MouseButton(button, false, mouse));
        LiftedButtons.UnionWith(HeldButtons);
        HeldButtons.Clear();
        for (var i = 0; i < Fingers.Count; i++)
        {
            if (Fingers[i] is not var (id, touch)) continue;
            Input.Feed(InputEvent.Of(touch with { Phase = TouchPhase.Ended }));
            LiftedFingers.Add(id);
            Fingers[i] = null;
        }
    }

    /// <summary>For when the window goes away: that something is let go then, nobody may ever tell, so it stays lifted until the next press.</summary>
    public static void LetGoOfAll()
    {
        LiftAll();
        LiftedButtons.Clear();
        LiftedFingers.Clear();
    }

    /// <summary>Feeds an event, if it is one of the hands'.</summary>
    public static void Take(in SDL_Event happened, GameWindow window)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MoveMouse(window.ToScreen(new Vector2(happened.motion.x, happened.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeMouseButton(happened.button, window);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (!happened.key.repeat) Input.Feed(InputEvent.Of((Key)happened.key.scancode, happened.key.down));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(happened.tfinger, window, TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(happened.tfinger, window, TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(happened.tfinger, window, TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happened.tfinger, window, TouchPhase.Cancelled);
                break;
            case SDL_EventType.SDL_EVENT_PEN_DOWN or SDL_EventType.SDL_EVENT_PEN_UP:
                TakePen(happened.ptouch.which, window.ToScreen(new Vector2(happened.ptouch.x, happened.ptouch.y)),
                    happened.ptouch.down ? TouchPhase.Began : TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                TakePen(happened.pmotion.which, window.ToScreen(new Vector2(happened.pmotion.x, happened.pmotion.y)), TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_PEN_AXIS:
                TakePenAxis(happened.paxis);
                break;
        }
    }

    private static void MoveMouse(Vector2 position)
    {
        mouse = position;
        Input.Feed(InputEvent.MouseMove(position));
        if (LiftedButtons.Count == 0 || IsOnInterface(position)) return;
        foreach (var button in LiftedButtons) PressMouse(button, true);
        LiftedButtons.Clear();
    }

    private static bool IsOnInterface(Vector2 place) => TouchTarget.At(place).Element != null;

    private static void TakeMouseButton(in SDL_MouseButtonEvent happened, GameWindow window)
    {
        var button = happened.button switch { 1 => 0, 3 => 1, 2 => 2, _ => -1 };
        if (button < 0 || LiftedButtons.Remove(button)) return;
        mouse = window.ToScreen(new Vector2(happened.x, happened.y));
        PressMouse(button, happened.down);
    }

    private static void PressMouse(int button, bool isDown)
    {
        if (isDown) HeldButtons.Add(button); else HeldButtons.Remove(button);
        Input.Feed(InputEvent.MouseButton(button, isDown, mouse));
    }

    private static void TakeFinger(in SDL_TouchFingerEvent happened, GameWindow window, TouchPhase phase) =>
        Feed(new Touch(0, window.ShareToScreen(new Vector2(happened.x, happened.y))) { Phase = phase }, (false, (ulong)happened.touchID, (ulong)happened.fingerID));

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
        if (LiftedFingers.Contains(finger))
        {
            if (!touch.IsOver && IsOnInterface(touch.Position)) return;
            LiftedFingers.Remove(finger);
            if (touch.IsOver) return;
            touch.Phase = TouchPhase.Began;
        }
        var place = Fingers.FindIndex(f => f?.Id == finger);
        if (place < 0)
        {
            if (touch.Phase != TouchPhase.Began) return;
            place = Fingers.IndexOf(null);
            if (place < 0)
            {
                place = Fingers.Count;
                Fingers.Add(null);
            }
        }
        touch.FingerId = place;
        Fingers[place] = touch.IsOver ? null : (finger, touch);
        Input.Feed(InputEvent.Of(touch));
    }
}
