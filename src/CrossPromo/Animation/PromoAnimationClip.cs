using System.Collections;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>One part of the motion that an icon or a banner brings along.</summary>
public interface IPromoAnimationItem
{
    bool isPlaying { get; }

    void SetFirstFrame();
    void Stop();

    /// <summary>The behaviour that plays it is gone.</summary>
    void OnDestroy();

    /// <summary>Done once the pose was seen by a whole frame.</summary>
    IEnumerator SetFirstFrameAsync();

    IEnumerator PlayAsync();
}

/// <summary>A clip of the template. Does nothing once the clip or its player is missing.</summary>
public sealed class PromoAnimationClip(ClipAnimation? animation, string clipName) : IPromoAnimationItem
{
    private bool wasMissing;

    public bool isPlaying { get; private set; }

    private bool disabled => wasMissing |= !animation.IsAlive() || animation[clipName] == null;

    /// <summary>In seconds; 0 without a clip.</summary>
    public float GetClipLength() => disabled ? 0 : animation![clipName]!.Length;

    public void SetFirstFrame()
    {
        if (!disabled) animation!.SetFirstFrameOfAnimation(clipName);
    }

    public IEnumerator SetFirstFrameAsync()
    {
        if (disabled) yield break;
        animation!.SetFirstFrameOfAnimation(clipName);
        yield return Wait.EndOfFrame;
    }

    public IEnumerator SetLastFrameAsync()
    {
        if (disabled) yield break;
        animation!.SetLastFrameOfAnimation(clipName);
        yield return Wait.EndOfFrame;
    }

    public IEnumerator PlayAsync()
    {
        if (disabled) yield break;
        isPlaying = true;
        animation!.Play(clipName);
        while (animation is { IsAlive: true, IsPlaying: true }) yield return null;
        isPlaying = false;
    }

    public void Stop()
    {
        if (!disabled && animation!.IsPlayingClip(clipName)) animation.Stop();
        isPlaying = false;
    }

    public void OnDestroy() => isPlaying = false;
}
