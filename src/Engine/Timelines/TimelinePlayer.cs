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
            LetGo();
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
        if (graph == null) time = 0;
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

    /// <summary>Ends the play and goes back to the start.</summary>
    public void Stop()
    {
        if (graph == null || !IsPlaying && time == 0) return;
        IsPlaying = false;
        graph.Stop(time);
        time = 0;
        if (IsAlive && Stopped != null) Guard.Run(this, static p => p.Stopped!(p));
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

    private protected override void Advance(float seconds)
    {
        if (!IsPlaying) return;
        var now = lastTime < 0 ? 0 : time + seconds;
        var end = Duration;
        time = Math.Min(now, end);
        graph!.Advance(lastTime, time);
        lastTime = time;
        if (time < end || !IsPlaying) return;
        if (!Loop)
        {
            Stop();
            return;
        }
        graph.LeaveClips(time);
        (time, lastTime) = (0, -1);
    }

    private protected override void TurnedOff()
    {
        base.TurnedOff();
        LetGo();
    }

    private void LetGo()
    {
        Stop();
        graph?.Destroy();
        graph = null;
    }
}

/// <summary>A name in a timeline, and the object that it stands for.</summary>
public sealed class TimelineReference
{
    public string Name = "";
    public SceneObject? Target;
}
