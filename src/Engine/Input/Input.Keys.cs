namespace Vuro.Engine;

public static partial class Input
{
    /// <summary>How far the arrow keys tilt the device, in g, and how fast.</summary>
    private const float FullTilt = 0.5f, TiltSpeed = 1.5f;

    private static readonly Dictionary<Key, Switch> Keys = [];
    private static readonly List<Key> KeysInUse = [];
    private static readonly Dictionary<string, Key[]> Buttons = [];
    private static readonly Dictionary<string, (Key Less, Key More)> Axes = [];
    private static bool areKeysSilent;
    private static Vector2 tiltGoal;

    /// <summary>Whether any key is down.</summary>
    public static bool IsAnyKeyHeld => AnyKey(static k => k.IsHeld);

    public static bool AnyKeyWentDown => AnyKey(static k => k.WentDown);

    public static bool IsHeld(Key key) => StateOf(key).IsHeld;

    public static bool WentDown(Key key) => StateOf(key).WentDown;

    public static bool WentUp(Key key) => StateOf(key).WentUp;

    /// <summary>Gives keys the name by which scenes ask for them; "Submit" is Return, Enter and the space bar from the start.</summary>
    public static void DefineButton(string name, params Key[] keys) => Buttons[name] = keys;

    public static bool IsButtonHeld(string name) => AnyOf(name, static k => k.IsHeld);

    public static bool ButtonWentDown(string name) => AnyOf(name, static k => k.WentDown);

    public static bool ButtonWentUp(string name) => AnyOf(name, static k => k.WentUp);

    /// <summary>1 when Tab went down, -1 with Shift, else 0.</summary>
    public static int TabStep => !WentDown(Key.Tab) ? 0 : IsHeld(Key.LeftShift) || IsHeld(Key.RightShift) ? -1 : 1;

    /// <summary>-1, 0 or 1 by the arrow keys, for "Horizontal" and "Vertical".</summary>
    public static int Axis(string name) =>
        Axes.TryGetValue(name, out var keys) ? (IsHeld(keys.More) ? 1 : 0) - (IsHeld(keys.Less) ? 1 : 0) : 0;

    /// <summary>Answers no to every question for a key until the next frame, so that one press has one effect.</summary>
    public static void ResetAxes() => areKeysSilent = true;

    /// <summary>How far the arrow keys tilt the device to the right and up, in g. It always comes back to level.</summary>
    public static Vector2 Tilt { get; private set; }

    private static Switch StateOf(Key key) => areKeysSilent ? default : Keys.GetValueOrDefault(key);

    private static bool AnyOf(string button, Func<Switch, bool> test)
    {
        if (!Buttons.TryGetValue(button, out var keys)) return false;
        foreach (var key in keys)
            if (test(StateOf(key)))
                return true;
        return false;
    }

    private static bool AnyKey(Func<Switch, bool> test)
    {
        foreach (var key in KeysInUse)
            if (test(StateOf(key)))
                return true;
        return false;
    }

    private static bool HasChanged(Key key) => Keys.GetValueOrDefault(key).HasChanged;

    private static void TakeKey(Key key, bool isDown)
    {
        if (!Keys.TryGetValue(key, out var state)) KeysInUse.Add(key);
        state.Set(isDown);
        Keys[key] = state;
    }

    private static void BeginKeys()
    {
        areKeysSilent = false;
        foreach (var key in KeysInUse) Keys[key] = Keys[key] with { HasChanged = false };
    }

    private static void MoveTilt()
    {
        tiltGoal = new Vector2(GoalOf("Horizontal", Tilt.X, tiltGoal.X), GoalOf("Vertical", Tilt.Y, tiltGoal.Y));
        var step = new Vector2(TiltSpeed * Time.RealDelta);
        Tilt += Vector2.Clamp(tiltGoal - Tilt, -step, step);

        // Even the shortest press tilts it all the way.
        static float GoalOf(string axis, float tilt, float goal) => Axis(axis) is var held && (held != 0 || tilt == goal) ? held * FullTilt : goal;
    }

    private static void ResetKeys()
    {
        Keys.Clear();
        KeysInUse.Clear();
        Buttons.Clear();
        DefineButton("Submit", Key.Return, Key.Enter, Key.Space);
        Axes["Horizontal"] = (Key.Left, Key.Right);
        Axes["Vertical"] = (Key.Down, Key.Up);
        areKeysSilent = false;
        Tilt = tiltGoal = default;
    }
}
