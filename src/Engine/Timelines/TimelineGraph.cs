namespace Vuro.Engine;

/// <summary>A timeline made ready for one player.</summary>
public sealed class TimelineGraph
{
    private readonly List<Track> tracks = [];

    internal TimelineGraph(TimelinePlayer player, Timeline timeline)
    {
        Player = player;
        foreach (var track in timeline.Tracks)
        {
            var clips = track.ClipList.Select(c => new Clip(c, c.CreateBehaviour(this, player.Object))).ToArray();
            tracks.Add(new Track(player.Find(track.Binding), clips, [.. clips.Select(c => c.Behaviour)], track.CreateMixer(this)));
        }
    }

    public TimelinePlayer Player { get; }

    /// <summary>An object from the player's table; none when the name is empty or not in it.</summary>
    public SceneObject? GetReference(string? name) => Player.GetReference(name);

    public void SetReference(string name, SceneObject target) => Player.SetReference(name, target);

    private sealed record Track(SceneObject? Binding, Clip[] Clips, TimelineBehaviour[] Behaviours, TimelineMixer? Mixer);

    private sealed class Clip(TimelineClip data, TimelineBehaviour behaviour)
    {
        public readonly TimelineClip Data = data;
        public readonly TimelineBehaviour Behaviour = behaviour;
        public bool IsActive;

        public TimelineFrame At(SceneObject? binding, double time) =>
            new(binding, (time - Data.Start) * Data.Speed + Data.ClipIn, Data.Length, Data.Speed);
    }

    /// <summary>Goes on from one time to another.</summary>
    internal void Advance(double before, double now)
    {
        foreach (var track in tracks)
        {
            foreach (var clip in track.Clips)
            {
                var isWithin = clip.Data.Start <= now && now < clip.Data.End;
                // A clip shorter than a frame still has its start and its end.
                var isSkipped = before < clip.Data.Start && clip.Data.End <= now;
                var frame = clip.At(track.Binding, now);
                if (!clip.IsActive && (isWithin || isSkipped)) Start(clip, frame);
                if (clip.IsActive && isWithin) Call(clip, frame, static (b, f) => b.OnClipFrame(f));
                if (clip.IsActive && !isWithin) Stop(clip, frame);
            }
            if (track.Mixer != null) Guard.Run((track, now), static t => t.track.Mixer!.OnFrame(t.track.Binding, t.track.Behaviours, t.now));
        }
    }

    /// <summary>Leaves all clips that the player is in.</summary>
    internal void LeaveClips(double now)
    {
        foreach (var track in tracks)
            foreach (var clip in track.Clips)
                if (clip.IsActive)
                    Stop(clip, clip.At(track.Binding, now));
    }

    internal void Stop(double now)
    {
        LeaveClips(now);
        foreach (var track in tracks)
            if (track.Mixer != null)
                Guard.Run(track.Mixer, static m => m.OnGraphStop());
    }

    internal void Destroy()
    {
        foreach (var track in tracks)
            foreach (var behaviour in track.Behaviours)
                Guard.Run(behaviour, static b => b.OnDestroy());
    }

    private static void Start(Clip clip, in TimelineFrame frame)
    {
        clip.IsActive = true;
        Call(clip, frame, static (b, f) => b.OnClipStart(f));
    }

    private static void Stop(Clip clip, in TimelineFrame frame)
    {
        clip.IsActive = false;
        Call(clip, frame, static (b, f) => b.OnClipStop(f));
    }

    private static void Call(Clip clip, TimelineFrame frame, Action<TimelineBehaviour, TimelineFrame> call) =>
        Guard.Run((clip.Behaviour, frame, call), static c => c.call(c.Behaviour, c.frame));
}
