namespace Vuro.Engine;

/// <summary>Lays the clips of an <see cref="AnimationTrack"/> over one another.</summary>
internal sealed class AnimationTrackMixer(AnimationTrackClip[] clips) : TimelineMixer
{
    private readonly AnimationClip?[] contents = new AnimationClip?[clips.Length];
    private Pose? pose;

    protected internal override void OnFrame(SceneObject? binding, IReadOnlyList<TimelineBehaviour> inputs, double time)
    {
        if (binding is not { IsAlive: true }) return;
        if (pose == null)
        {
            pose = new Pose(binding, keepsRest: true);
            for (var i = 0; i < clips.Length; i++)
                if ((contents[i] = MotionStyle.Choose(binding, clips[i].Clip)) is { } own)
                    pose.Bind(own);
        }
        // The later clip counts fully once the earlier one is over.
        var left = 1f;
        for (var i = clips.Length - 1; i >= 0 && left > 0; i--)
        {
            var clip = clips[i];
            if (clip.Start > time || contents[i] is not { IsAlive: true } content) continue;
            var overlap = i > 0 ? clips[i - 1].End - clip.Start : 0;
            var share = left * (overlap > 0 ? Numbers.Clamp01((float)((time - clip.Start) / overlap)) : 1);
            var at = (float)((Math.Min(time, clip.End) - clip.Start) * clip.Speed + clip.ClipIn);
            pose.Add(content, AnimationClip.WrapTime(at, content.Length, content.Wrap), share);
            left -= share;
        }
        pose.Apply();
    }

    protected internal override void OnGraphStop()
    {
        pose?.Rest();
        pose = null;
    }
}
