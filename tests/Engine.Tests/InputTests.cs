namespace Vuro.Engine.Tests;

public class InputTests : EngineTest
{
    private static Vector2 At(float x) => new(x, 0);

    private static void Feed(params InputEvent[] happened)
    {
        foreach (var one in happened) Input.Feed(one);
    }

    /// <summary>d down, h held, u up, - nothing; with the position and how many points were passed.</summary>
    private static string Mouse() =>
        $"{(Input.MouseWentDown(0) ? "d" : Input.MouseWentUp(0) ? "u" : Input.IsMouseHeld(0) ? "h" : "-")}{Input.MousePosition.X}/{Input.Points.Count}";

    [Fact]
    public void All_motion_is_taken_but_a_press_and_its_release_are_seen_apart()
    {
        Feed(InputEvent.MouseMove(At(1)), InputEvent.MouseMove(At(2)), InputEvent.MouseButton(0, true, At(3)),
            InputEvent.MouseMove(At(4)), InputEvent.MouseMove(At(5)), InputEvent.MouseButton(0, false, At(6)),
            InputEvent.MouseButton(0, true, At(6)), InputEvent.MouseButton(0, false, At(6)));
        var seen = new List<string>();
        for (var i = 0; i < 7; i++)
        {
            Frames(1);
            seen.Add(Mouse());
        }
        Assert.Equal(["d3/3", "h5/2", "u6/1", "d6/1", "u6/1", "-6/0", "-6/0"], seen);
    }

    [Fact]
    public void A_finger_is_listed_from_its_landing_to_one_frame_after_its_leaving()
    {
        Touch Finger(int id, float x, TouchPhase phase) => new(id, At(x)) { Phase = phase };
        Feed(InputEvent.Of(Finger(0, 1, TouchPhase.Began)), InputEvent.Of(Finger(0, 2, TouchPhase.Moved)),
            InputEvent.Of(Finger(1, 9, TouchPhase.Began)), InputEvent.Of(Finger(0, 3, TouchPhase.Moved)), InputEvent.Of(Finger(0, 4, TouchPhase.Ended)));
        var seen = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            Frames(1);
            seen.Add(string.Join(' ', Input.Touches.Select(t => $"{t.FingerId}{t.Phase}{t.Position.X}")));
        }
        Assert.Equal(["0Began1", "0Moved2 1Began9", "0Moved3 1Stationary9", "0Ended4 1Stationary9", "1Stationary9"], seen);
        Assert.False(Input.IsMouseHeld(0));
    }

    [Fact]
    public void Touches_move_the_mouse_and_come_alone_only_when_told_so()
    {
        (Input.TouchMovesMouse, Input.MultiTouch) = (true, false);
        Feed(InputEvent.Of(new Touch(0, At(1))), InputEvent.Of(new Touch(1, At(8))), InputEvent.Of(new Touch(0, At(2)) { Phase = TouchPhase.Ended }));
        Frames(1);
        Assert.Equal("d1/2", Mouse());
        Frames(2);
        Assert.Equal("u2/2", Mouse());
        Assert.Single(Input.Touches);
    }

    [Fact]
    public void One_key_press_has_one_effect_once_the_axes_were_reset()
    {
        Feed(InputEvent.Of(Key.Escape, true), InputEvent.Of(Key.Escape, false), InputEvent.Of(Key.Right, true), InputEvent.Of(Key.Return, true));
        Frames(1);
        Assert.True(Input.WentDown(Key.Escape));
        Frames(1);
        Assert.True(Input.WentUp(Key.Escape));
        Assert.True(Input.ButtonWentDown("Submit"));
        Assert.Equal((1, 0, 0), (Input.Axis("Horizontal"), Input.Axis("Vertical"), Input.Axis("Nothing")));
        Input.ResetAxes();
        Assert.False(Input.WentUp(Key.Escape) || Input.IsAnyKeyHeld || Input.ButtonWentDown("Submit"));
        Frames(1);
        Assert.True(Input.IsHeld(Key.Right));
        Assert.False(Input.WentUp(Key.Escape));
    }

    [Fact]
    public void Arrow_keys_tilt_smoothly_and_fully_however_short_the_press()
    {
        Feed(InputEvent.Of(Key.Right, true), InputEvent.Of(Key.Up, true));
        Frames(5);
        Assert.InRange(Input.Tilt.X, 0.1f, 0.4f);
        Feed(InputEvent.Of(Key.Right, false));
        var farthest = 0f;
        for (var i = 0; i < 60; i++)
        {
            Frames(1);
            farthest = MathF.Max(farthest, Input.Tilt.X);
        }
        Assert.Equal(0.5f, farthest);
        Assert.Equal(new Vector2(0, 0.5f), Input.Tilt);
    }
}
