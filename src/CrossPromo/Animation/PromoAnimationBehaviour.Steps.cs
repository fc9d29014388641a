using System.Collections;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

// What it does one after the other.
public sealed partial class PromoAnimationBehaviour
{
    private IEnumerator ResetToIdle()
    {
        if (introAnimation != null) yield return introAnimation.SetLastFrameAsync();
        if (backgroundAnimation != null) yield return backgroundAnimation.SetFirstFrameAsync();
    }

    private IEnumerator ResetToFirstFrame()
    {
        if (backgroundAnimation != null) yield return backgroundAnimation.SetFirstFrameAsync();
        if (introAnimation != null) yield return introAnimation.SetFirstFrameAsync();
    }

    private IEnumerator PlaySequence()
    {
        AnimationState = State.Play;
        firstAnimationSequencePlaybackStarted = true;
        logger.Info(introAnimation != null ? "{0} play intro animation" : "{0} intro animation is disabled", logPrefix);
        if (introAnimation != null) yield return introAnimation.PlayAsync();
        if (IsUnderManualControl)
        {
            logger.Info("{0} animation sequence stopped. Switching to manual control.", logPrefix);
            AnimationState = State.Stop;
            RegisterPlayback(false);
            yield break;
        }
        if (settings!.useSwitchDelay) yield return Pause("switch", settings.switchDelay);
        if (backgroundAnimation == null)
        {
            logger.Info("{0} bckg animation is disabled", logPrefix);
            yield break;
        }
        while (true)
        {
            logger.Info("{0} play bckg animation", logPrefix);
            yield return backgroundAnimation.PlayAsync();
            // A clip that is gone takes no time, and there may be no pause either.
            yield return settings.useBckgDelay ? Pause("bckg", settings.bckgDelay) : null;
        }
    }

    private object Pause(string name, FloatInterval interval)
    {
        var seconds = interval.GetRandomValue();
        logger.Info("{0} wait {1} delay ({2} sec)", logPrefix, name, seconds);
        return Wait.Seconds(seconds);
    }

    private IEnumerator PlayBackground(IPromoAnimationItem background)
    {
        RegisterPlayback(true);
        AnimationState = State.Play;
        logger.Info("{0} play bckg animation", logPrefix);
        try
        {
            yield return background.PlayAsync();
        }
        finally
        {
            // The icon may have been switched off in the middle.
            if (background.isPlaying)
            {
                background.Stop();
                background.SetFirstFrame();
            }
            AnimationState = State.Stop;
            RegisterPlayback(false);
        }
    }
}
