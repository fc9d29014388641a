namespace Vuro.ToolKit.Utilities.Animations;

/// <summary>One animation of a scene object by its name, whichever of the engine's two systems moves the object.</summary>
public abstract class AnimBasic
{
    /// <summary>What takes no time plays at it, and is over in the next frame all the same; an endless speed would stay with the animator.</summary>
    public const float HighestSpeed = 1000;

    /// <summary>False when the name was left open and the playing animation was taken.</summary>
    public bool AnimWasSpecified;

    /// <summary>Empty when the object has no such animation.</summary>
    public string AnimName = "";

    /// <summary>Seconds.</summary>
    public abstract float Length { get; }

    public abstract AnimationClip? CurrentClip { get; }
    public abstract Transform Transform { get; }
    public abstract SceneObject SceneObject { get; }
    public abstract bool IsPlaying { get; }
    public abstract float Speed { get; set; }

    /// <summary>Seconds.</summary>
    public abstract float Time { get; set; }

    public abstract float NormalizedTime { get; set; }

    /// <summary>Changing it goes on from the same pose.</summary>
    public abstract ClipWrap WrapMode { get; set; }

    public abstract bool Enabled { get; set; }

    /// <summary>Plays from the start, or from the end when the speed is below 0.</summary>
    /// <param name="speedIsTime">The speed counts in whole animations per second.</param>
    public abstract void Play(float animSpeed, bool speedIsTime);

    public abstract void Stop();

    public bool IsActive => SceneObject is { IsAlive: true, IsActiveInHierarchy: true } && Enabled;

    /// <summary>None for an object that cannot play the animation. A <see cref="ClipAnimation"/> goes before an <see cref="Animator"/>.</summary>
    public static AnimBasic? Create(SceneObject? target, string animName)
    {
        if (!target.IsAlive())
        {
            EngineLog.Error($"Attempt to get \"{animName}\" animation state of null object");
            return null;
        }
        AnimBasic? made =
            target.GetComponent<ClipAnimation>() is { } player ? new AnimOld(player, animName)
            : target.GetComponent<Animator>() is { } animator ? new AnimNew(animator, animName)
            : null;
        if (made == null && Host.IsDebugBuild)
            EngineLog.Error($"anim {animName}: object {target.Name} has no Animation or Animator component!", target);
        return made is { AnimName: not "" } ? made : null;
    }

    /// <summary>The time within the animation, however often it has run.</summary>
    public float WrapAnimTime() =>
        AnimationClip.WrapTime(Time, Length, WrapMode == ClipWrap.Default ? CurrentClip?.Wrap ?? ClipWrap.Once : WrapMode);
}
