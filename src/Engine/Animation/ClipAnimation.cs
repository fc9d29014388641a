namespace Vuro.Engine;

/// <summary>
/// Plays clips by name, one at a time. A clip that has ended, or was stopped, leaves the parts as it last put them.
/// </summary>
public sealed class ClipAnimation : AnimationPlayer
{
    [Stored] private List<ClipState> states = [];
    private Pose? pose;
    private bool hasBegun;

    /// <summary>Played when the object goes on, if set.</summary>
    public AnimationClip? Clip;

    public bool PlayAutomatically = true;

    /// <summary>Moves with the fixed steps, so that what follows the parts gets evenly spaced points.</summary>
    public bool AnimatePhysics;

    /// <summary>For states that have no wrap mode of their own.</summary>
    public ClipWrap WrapMode;

    private protected override bool UsesFixedSteps => AnimatePhysics;

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<ClipState> States => states;

    /// <summary>The state of that name, or none.</summary>
    public ClipState? this[string name] => states.Find(s => s.Name == name);

    /// <summary>Whether any clip plays.</summary>
    public bool IsPlaying
    {
        get
        {
            foreach (var state in states)
                if (state.Enabled)
                    return true;
            return false;
        }
    }

    /// <summary>Whether a clip plays that does not end by itself.</summary>
    public bool IsEndless
    {
        get
        {
            foreach (var state in states)
                if (state.Enabled && WrapOf(state) is not (ClipWrap.Once or ClipWrap.Default))
                    return true;
            return false;
        }
    }

    public bool IsPlayingClip(string name) => this[name] is { Enabled: true };

    /// <summary>Adds a clip, or replaces the one of that name.</summary>
    public ClipState AddClip(AnimationClip clip, string name)
    {
        var state = new ClipState(name, clip);
        var index = states.FindIndex(s => s.Name == name);
        if (index < 0) states.Add(state); else states[index] = state;
        return state;
    }

    /// <summary>Plays <see cref="Clip"/>.</summary>
    public bool Play() => Clip is { IsAlive: true } clip && Play((states.Find(s => s.Clip == clip) ?? AddClip(clip, clip.Name)).Name);

    /// <summary>Stops the others and goes on from the state's time; false when there is no such state.</summary>
    public bool Play(string name)
    {
        if (this[name] is not { } state) return false;
        foreach (var other in states)
            if (other != state)
                Stop(other);
        if (!state.Enabled) hasBegun = false;
        state.Enabled = true;
        return true;
    }

    public void Stop(string name)
    {
        if (this[name] is { } state) Stop(state);
    }

    public void Stop()
    {
        foreach (var state in states) Stop(state);
    }

    private static void Stop(ClipState state)
    {
        state.Enabled = false;
        state.Time = 0;
    }

    /// <summary>Puts the parts where the playing clip has them now.</summary>
    public void Sample()
    {
        pose ??= new Pose(Object, keepsRest: false);
        if (!hasBegun) pose.TakeOver();
        hasBegun = true;
        foreach (var state in states)
            if (state.Enabled)
                pose.Add(state.Clip, AnimationClip.WrapTime(state.Time, state.Length, WrapOf(state)), 1);
        pose.Apply();
    }

    private ClipWrap WrapOf(ClipState state) =>
        state.WrapMode != ClipWrap.Default ? state.WrapMode
        : WrapMode != ClipWrap.Default ? WrapMode
        : state.Clip.Wrap;

    private protected override void TurnedOn()
    {
        base.TurnedOn();
        if (PlayAutomatically) Play();
    }

    private protected override void Advance(float seconds)
    {
        if (!IsPlaying) return;
        // The calls that a clip makes may add others.
        for (var i = 0; i < states.Count; i++)
        {
            var state = states[i];
            if (!state.Enabled) continue;
            var before = state.Time;
            state.Time += seconds * state.Speed;
            Sample();
            var wrap = WrapOf(state);
            state.Clip.RaiseEvents(Object, before, state.Time, wrap);
            var isOver = state.Speed >= 0 ? state.Time >= state.Length : state.Time <= 0;
            if (isOver && wrap is ClipWrap.Once or ClipWrap.Default && state.Enabled) Stop(state);
        }
    }
}
