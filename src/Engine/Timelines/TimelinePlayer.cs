namespace Vuro.Engine;

/// <summary>Plays a timeline on the objects around it. It does nothing until it is told to play.</summary>
public sealed class TimelinePlayer : AnimationPlayer
{
    [Stored] private Timeline? timeline;
    [Stored] private List<TimelineReference> references = [];
    private TimelineGraph? graph;
    private double time, lastTime;

    /// <summary>The timeline was stopped, or has come to its end.</summary>
    public event Action<TimelinePlayer>? Stopped;

    /// <summary>Changing it stops the one that plays.</summary>
    public Timeline? Timeline
    {
        get => timeline is { IsAlive: true } ? timeline : null;
        set
        {
            if (timeline == value) return;
            Stop();
            timeline = value;
        }
    }

    /// <summary>Begins again at the end.</summary>
    public bool Loop;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds of the timeline.</summary>
    public double Duration => Timeline?.Duration ?? 0;

    /// <summary>Seconds since the start; what is set shows in the next frame.</summary>
    public double Time
    {
        get => time;
        set => time = lastTime = value;
    }

    /// <summary>Begins, or goes on after a pause.</summary>
    public void Play()
    {
        if (IsPlaying || !IsActiveAndEnabled || Timeline == null) return;
        graph ??= new TimelineGraph(this, Timeline);
        // The first frame must not miss what lies right at the start.
        if (time == 0) lastTime = -1;
        IsPlaying = true;
    }

    /// <summary>Stays where it is until it plays again.</summary>
    public void Pause()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        graph!.LeaveClips(time);
    }

    /// <summary>Ends the play and goes back to the start. The next one finds its objects anew.</summary>
    public void Stop()
    {
        if (!GiveBack()) return;
        if (IsAlive) Stopped.Raise(this);
    }

    /// <summary>Says which object a name in the timeline stands for.</summary>
    public void SetReference(string name, SceneObject target)
    {
        references.RemoveAll(r => r.Name == name);
        references.Add(new TimelineReference { Name = name, Target = target });
    }

    public SceneObject? GetReference(string? name) =>
        references.Find(r => r.Name == name)?.Target is { IsAlive: true } target ? target : null;

    /// <summary>What a name stands for; without an entry, the nearest object of that name below the player or what it lies in.</summary>
    public SceneObject? Find(string name)
    {
        if (name == "") return null;
        if (GetReference(name) is { } known) return known;
        for (var t = Transform; t != null; t = t.Parent)
            if (t.Object.Name == name) return t.Object;
            else if (t.FindBelow(name) is { } found) return found.Object;
        return null;
    }

    /// <summary>False also for a timeline that was stopped and begun anew meanwhile.</summary>
    internal bool IsPlayingOn(TimelineGraph wanted) => IsPlaying && graph == wanted;

    private protected override void Advance(float seconds)
    {
        if (!IsPlaying) return;
        var now = lastTime < 0 ? 0 : time + seconds;
        var (played, before) = (graph!, lastTime);
        time = lastTime = Math.Min(now, played.Duration);
        played.Advance(before, time);
        if (time < played.Duration || !IsPlayingOn(played)) return;
        if (!Loop)
        {
            Stop();
            return;
        }
        played.LeaveClips(time);
        (time, lastTime) = (0, -1);
    }

    private protected override void LetGo(Transform going) => graph?.LetGo(going);

    private protected override void EndWith(Transform going)
    {
        if (graph != null && Transform.IsChildOf(going)) GiveBack();
    }

    private protected override void TurnedOff()
    {
        base.TurnedOff();
        Stop();
    }

    /// <summary>Puts everything back that the timeline has borrowed or changed; false where it did not play.</summary>
    private bool GiveBack()
    {
        if (graph is not { } ended) return false;
        graph = null;
        IsPlaying = false;
        ended.Stop(time);
        ended.Destroy();
        time = 0;
        return true;
    }
}

/// <summary>A name in a timeline, and the object that it stands for.</summary>
public sealed class TimelineReference
{
    public string Name = "";
    public SceneObject? Target;
}
