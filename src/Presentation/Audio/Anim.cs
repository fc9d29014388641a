using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.Utilities.Animations;

/// <summary>Starts an animation together with the sound of the same name.</summary>
public static class Anim
{
    public static AnimBasic? PlayWithSound(SceneObject? target, string animName, float animSpeed = 1, bool speedIsTime = false,
        ClipWrap wrapMode = ClipWrap.Default, float soundVolume = 1, float? timeStart = null, bool alignSound = true) =>
        PlayWithSound(out _, target, animName, animSpeed, speedIsTime, wrapMode, soundVolume, timeStart, alignSound);

    /// <param name="sound">None when there is no sound of that name.</param>
    /// <param name="speedIsTime">The speed is the number of seconds that the animation shall take.</param>
    /// <param name="alignSound">Stretches the sound to the animation's length.</param>
    /// <returns>None when the object has no such animation; then there is no sound either.</returns>
    public static AnimBasic? PlayWithSound(out Sound? sound, SceneObject? target, string animName, float animSpeed = 1, bool speedIsTime = false,
        ClipWrap wrapMode = ClipWrap.Default, float soundVolume = 1, float? timeStart = null, bool alignSound = true)
    {
        sound = null;
        if (AnimBasic.Create(target, animName) is not { } animation) return null;
        animation.Enabled = true;
        animation.WrapMode = wrapMode;
        animation.Play(speedIsTime ? Math.Clamp(1 / animSpeed, -AnimBasic.HighestSpeed, AnimBasic.HighestSpeed) : animSpeed, speedIsTime);
        if (timeStart is { } time) animation.Time = time;

        var seconds = speedIsTime ? animSpeed : animation.Length / animSpeed;
        // A pose has no length to stretch it to.
        alignSound &= seconds is not (0 or float.NaN);
        sound = Audio.PlaySound(animName, soundVolume, alignSound ? seconds : 1, alignSound, loop: wrapMode == ClipWrap.Loop);
        return animation;
    }
}
