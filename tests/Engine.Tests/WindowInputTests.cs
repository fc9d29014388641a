using SDL;

namespace Vuro.Engine.Tests;

/// <summary>The window is 1280 x 720 points large and shows 320 x 180 pixels.</summary>
public class WindowInputTests : DrawingTest
{
    private static SDL_Event Finger(SDL_EventType type, ulong finger, float x, float y) => new()
    {
        tfinger = new SDL_TouchFingerEvent { type = type, touchID = (SDL_TouchID)90, fingerID = (SDL_FingerID)finger, x = x, y = y, pressure = 1 },
    };

    private static string Touches() => string.Join(' ', Input.Touches.Select(t => $"{t.FingerId}:{t.Phase}:{t.Position.X},{t.Position.Y}"));

    [Fact]
    public void The_mouse_counts_from_the_lower_left_in_pixels_and_its_buttons_have_their_order()
    {
        WindowInput.Take(new SDL_Event { button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 3, down = true, x = 640, y = 180 } }, Window);
        Frames(1);
        Assert.Equal(new Vector2(160, 135), Input.MousePosition);
        Assert.Equal((false, true, false), (Input.IsMouseHeld(0), Input.IsMouseHeld(1), Input.IsMouseHeld(2)));
    }

    [Fact]
    public void Fingers_are_numbered_from_0_and_numbers_come_back()
    {
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7001, 0.5f, 0.25f), Window);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7002, 1, 1), Window);
        Frames(2);
        Assert.Equal("0:Stationary:160,135 1:Began:320,0", Touches());
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 7001, 0, 0), Window);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7003, 0.5f, 0.5f), Window);
        Frames(2);
        Assert.Equal("1:Stationary:320,0 0:Began:160,90", Touches());
        Assert.False(Input.IsMouseHeld(0));
    }

    [Fact]
    public void A_pen_is_a_touch_with_pressure_and_lean_and_none_while_it_hovers()
    {
        var pen = (SDL_PenID)5;
        void Move(float x) => WindowInput.Take(new SDL_Event { pmotion = new SDL_PenMotionEvent { type = SDL_EventType.SDL_EVENT_PEN_MOTION, which = pen, x = x } }, Window);
        void Turn(SDL_PenAxis axis, float value) => WindowInput.Take(new SDL_Event { paxis = new SDL_PenAxisEvent { type = SDL_EventType.SDL_EVENT_PEN_AXIS, which = pen, axis = axis, value = value } }, Window);

        Move(40);
        Frames(1);
        Assert.Empty(Input.Touches);
        Turn(SDL_PenAxis.SDL_PEN_AXIS_PRESSURE, 0.4f);
        Turn(SDL_PenAxis.SDL_PEN_AXIS_XTILT, 30);
        WindowInput.Take(new SDL_Event { ptouch = new SDL_PenTouchEvent { type = SDL_EventType.SDL_EVENT_PEN_DOWN, which = pen, down = true, x = 80 } }, Window);
        Frames(1);
        Move(120);
        Frames(1);
        var touch = Assert.Single(Input.Touches);
        Assert.Equal((true, 0.4f, 30f), (touch.IsStylus, touch.Pressure, touch.Position.X));
        Assert.Equal((MathF.PI / 3, 0), (touch.Altitude, touch.Azimuth), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 1e-5f && a.Item2 == b.Item2);
    }

    [Fact]
    public void Keys_go_by_their_place_and_repeats_do_not_count()
    {
        var down = new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_ESCAPE, down = true } };
        WindowInput.Take(down, Window);
        Frames(1);
        Assert.True(Input.WentDown(Key.Escape));
        down.key.repeat = true;
        WindowInput.Take(down, Window);
        Assert.False(Input.IsWaiting);
    }

    private void Mouse(SDL_EventType type, float x) => WindowInput.Take(type == SDL_EventType.SDL_EVENT_MOUSE_MOTION
        ? new SDL_Event { motion = new SDL_MouseMotionEvent { type = type, x = x, y = 360 } }
        : new SDL_Event { button = new SDL_MouseButtonEvent { type = type, button = 1, down = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, x = x, y = 360 } }, Window);

    /// <summary>No release comes from outside a window that is not there.</summary>
    [Fact]
    public void What_was_held_when_the_window_went_away_is_up_when_it_comes_back()
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7001, 0.5f, 0.5f), Window);
        Frames(2);
        WindowInput.LetGoOfAll();
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 800);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 7001, 1, 0.5f), Window);
        Frames(4);
        Assert.Equal((false, 200, 0), (Input.IsMouseHeld(0), Input.MousePosition.X, Input.Touches.Count));
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 800);
        Frames(1);
        Assert.True(Input.IsMouseHeld(0));
    }

    [Fact]
    public void What_is_held_while_the_page_moves_is_lifted_and_comes_down_with_its_next_movement()
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7001, 0.5f, 0.5f), Window);
        Frames(2);
        WindowInput.LiftAll();
        Frames(3);
        Assert.Equal((false, 100), (Input.IsMouseHeld(0), Input.MousePosition.X));
        Assert.Empty(Input.Touches);

        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 800);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 7001, 1, 0.5f), Window);
        Frames(2);
        Assert.Equal((true, 200), (Input.IsMouseHeld(0), Input.MousePosition.X));
        Assert.Equal("0:Began:320,90", Touches());
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 800);
        Frames(1);
        Assert.False(Input.IsMouseHeld(0));
    }

    [Fact]
    public void A_button_that_comes_to_lie_under_a_stroke_is_not_pressed()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.OrthographicSize, camera.Transform.LocalPosition) = (90, new Vector3(0, 0, -100));
        var place = new SceneObject("Button").AddComponent<RectTransform>();
        place.Object.AddComponent<Canvas>().Camera = camera;
        var button = new SceneObject("Area", place.Transform).AddComponent<RectTransform>();
        (button.Size, button.AnchoredPosition) = (new Vector2(40, 40), new Vector2(100, 0));
        button.Object.AddComponent<TouchArea>();

        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400);
        WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7001, 0.5f, 0.5f), Window);
        Frames(2);
        WindowInput.LiftAll();
        Frames(3);
        var held = new List<(float, bool, int)>();
        foreach (var x in new[] { 1040, 800 })
        {
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, x);
            WindowInput.Take(Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 7001, x / 1280f, 0.5f), Window);
            Frames(2);
            held.Add((Input.MousePosition.X, Input.IsMouseHeld(0), Input.Touches.Count));
        }
        Assert.Equal([(260, false, 0), (200, true, 1)], held);
    }
}
