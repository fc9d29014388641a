namespace Vuro.Engine;

/// <summary>The clocks of the program. All but the wall clock stand still within a frame.</summary>
public static class Time
{
    /// <summary>Longer frames than this (a stalled machine) move the game no further.</summary>
    private const float LongestFrame = 1 / 3f;

    /// <summary>Shorter steps would never catch up with the frames.</summary>
    private const float ShortestStep = 0.0001f;

    /// <summary>Date and time of day; a host that wants a run repeated exactly sets its own.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Scaled seconds of game time.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the program started, whatever the game's speed.</summary>
    public static double Real { get; private set; }

    /// <summary>Scaled seconds since the last frame.</summary>
    public static float Delta { get; private set; }

    public static float RealDelta { get; private set; }

    /// <summary>The same without what held up a few slow frames, such as the first ones of a scene, and nothing while the game is paused.</summary>
    public static float PlayedDelta { get; private set; }

    /// <summary>The frame delta without its jitter.</summary>
    public static float SmoothDelta { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>Goes on also in frames whose picture did not change and was not drawn again.</summary>
    public static int RenderedFrame { get; internal set; }

    /// <summary>The speed of the game; 0 stops game time while updates go on.</summary>
    public static float Scale { get; set => field = value > 0 ? value : 0; } = 1;

    /// <summary>Scaled seconds between two fixed steps.</summary>
    public static float FixedStep { get; set => field = value > ShortestStep ? value : ShortestStep; } = 1 / 60f;

    /// <summary>How far this frame lies on the way from the last fixed step to the next, 0 to 1: for drawing what steps move.</summary>
    public static float StepShare { get; internal set; }

    internal static void Advance(float seconds, float played)
    {
        Frame++;
        RealDelta = seconds;
        Real += seconds;
        PlayedDelta = played;
        Delta = Math.Min(played, LongestFrame) * Scale;
        Now += Delta;
        SmoothDelta = SmoothDelta == 0 ? Delta : SmoothDelta + (Delta - SmoothDelta) * 0.2f;
    }

    internal static void Reset()
    {
        Now = Real = 0;
        Delta = RealDelta = PlayedDelta = SmoothDelta = StepShare = 0;
        Frame = RenderedFrame = 0;
        Scale = 1;
        FixedStep = 1 / 60f;
        Clock = TimeProvider.System;
    }
}
