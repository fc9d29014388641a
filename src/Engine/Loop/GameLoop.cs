namespace Vuro.Engine;

/// <summary>One frame of the program. It runs the same way with a window, off screen and under a test's clock.</summary>
public static class GameLoop
{
    private static readonly HashSet<object> Pausers = [];
    private static double fixedTime;

    /// <summary>Takes the waiting input; comes first in the frame.</summary>
    public static event Action? PollInput;

    /// <summary>Moves bodies to their targets, after the fixed callbacks of a fixed step.</summary>
    public static event Action? MoveBodies;

    /// <summary>Advances animators, clips, timelines and tweens, between updates and late updates.</summary>
    public static event Action? Animate;

    /// <summary>Draws all cameras in the order of their depth.</summary>
    public static event Action? DrawCameras;

    /// <summary>Shows the finished picture.</summary>
    public static event Action? Present;

    /// <summary>Frames a second while nothing is pressed; a press is answered sooner, and small idle movements need fewer.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Game time stands still then, but frames go on.</summary>
    public static bool IsPaused => Pausers.Count > 0;

    /// <summary>Nobody has touched anything for a while: what moves by less than a pixel need not be drawn in each frame.</summary>
    public static bool IsQuiet { get; set; }

    public static bool IsQuitting { get; private set; }

    /// <param name="seconds">Real time since the last frame.</param>
    /// <param name="played">By how much of it the game goes on; all of it when left out.</param>
    public static void Frame(float seconds, float? played = null)
    {
        Time.Advance(seconds, IsPaused ? 0 : played ?? seconds);
        PollInput?.Invoke();
        MainThread.RunPosted();
        SoundMix.FollowClock(seconds);
        RunFixedSteps();
        FrameCallbacks.RunStarts();
        FrameCallbacks.RunUpdates();
        Routines.Run(Routine.Phase.Frame);
        Animate?.Invoke();
        FrameCallbacks.RunStarts();
        FrameCallbacks.RunLateUpdates();
        DrawCameras?.Invoke();
        Time.RenderedFrame++;
        Routines.Run(Routine.Phase.EndOfFrame);
        Graveyard.Empty();
        Present?.Invoke();
        Scenes.CarryOutLoad();
    }

    private static void RunFixedSteps()
    {
        while (fixedTime + Time.FixedStep <= Time.Now)
        {
            fixedTime += Time.FixedStep;
            FrameCallbacks.RunFixedUpdates();
            MoveBodies?.Invoke();
            Routines.Run(Routine.Phase.FixedStep);
        }
        Time.StepShare = Numbers.Clamp01((float)((Time.Now - fixedTime) / Time.FixedStep));
    }

    /// <summary>Tells every component that the program was hidden or shown again.</summary>
    /// <param name="by">Whoever pauses goes on by itself: a page that covers the game stays a pause when the window is shown again.</param>
    public static void SetPaused(bool paused, object? by = null)
    {
        var wasPaused = IsPaused;
        if (paused) Pausers.Add(by ?? typeof(GameLoop));
        else Pausers.Remove(by ?? typeof(GameLoop));
        if (IsPaused == wasPaused) return;
        foreach (var behaviour in Scenes.All<Behaviour>().ToList())
            if (behaviour.IsWoken) Guard.Run(behaviour, b => b.OnPause(paused));
        // What the handlers have just stored must survive, should the program never come back.
        if (paused) EnginePreferences.Save();
    }

    /// <summary>Ends the program's life in order: one pause, the quit notice to all, then the destruction of everything.</summary>
    public static void Quit()
    {
        if (IsQuitting) return;
        SetPaused(true);
        IsQuitting = true;
        foreach (var behaviour in Scenes.All<Behaviour>().ToList())
            if (behaviour.IsWoken) Guard.Run(behaviour, static b => b.OnQuit());
        Scenes.Reset();
        EnginePreferences.Save();
    }

    /// <summary>As before the first frame: for tests that start the program anew.</summary>
    public static void Reset()
    {
        // Last callbacks must not make new objects.
        IsQuitting = true;
        Scenes.Reset();
        Routines.Forget();
        Graveyard.Forget();
        LiveObjects.Forget();
        Time.Reset();
        PollInput = MoveBodies = Animate = DrawCameras = Present = null;
        Components.Inject = null;
        MessageBus.Clear();
        StaticState.Reset();
        MainThread.Forget();
        DataFolder.Forget();
        fixedTime = 0;
        TargetFrameRate = 60;
        Pausers.Clear();
        IsQuiet = IsQuitting = false;
    }
}
