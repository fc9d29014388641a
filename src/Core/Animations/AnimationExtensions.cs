namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Puts an object into a pose of a clip without playing it.</summary>
public static class AnimationExtensions
{
    public static void SetFirstFrameOfAnimation(this ClipAnimation animation, string clipName) => Sample(animation, clipName, static _ => 0);

    public static void SetLastFrameOfAnimation(this ClipAnimation animation, string clipName) => Sample(animation, clipName, static s => s.Length);

    private static void Sample(ClipAnimation animation, string clipName, Func<ClipState, float> timeOf)
    {
        if (!animation.Play(clipName))
        {
            if (Host.IsDebugBuild) EngineLog.Error($"SampleAnimation() failed! There is no clip '{clipName}'. At {Time.Real}", animation);
            return;
        }
        var state = animation[clipName]!;
        var wrap = state.WrapMode;
        // The end of a loop is otherwise its start.
        (state.Time, state.WrapMode) = (timeOf(state), ClipWrap.ClampForever);
        animation.Sample();
        (state.Enabled, state.WrapMode) = (false, wrap);
    }
}
