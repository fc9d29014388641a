namespace Game;

/// <summary>Controllers of things that are either on or off: lit or unlit, there or away.</summary>
public static class TwoStates
{
    /// <summary>Begins in the state "Hide" and changes with the triggers "Show" and "Hide".</summary>
    /// <param name="show">The clip of the state "Show", in the folder "interface".</param>
    /// <param name="hide">None is the thing as it rests.</param>
    /// <param name="blend">Seconds from the end of one pose to the other.</param>
    public static AnimatorController Make(string show, string? hide = null, float blend = 0.12f) => new()
    {
        Name = show,
        Triggers = ["Show", "Hide"],
        States = [ScreenKit.State("Hide", hide), ScreenKit.State("Show", show)],
        Ways =
        [
            new AnimatorWay { From = "Hide", To = "Show", When = "Show", Blend = 0 },
            new AnimatorWay { From = "Show", To = "Hide", When = "Hide", Blend = blend },
        ],
    };
}
