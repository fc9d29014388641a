using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.Painting;

/// <summary>One sound of painting, and how it changes within a frame.</summary>
internal sealed class SoundState
{
    private readonly AudioClip? clip;
    private readonly SceneObject? place;
    private readonly bool isLoop;
    private readonly float waitTime;
    private readonly double startTime = Time.Now;

    // As they were when the frame began.
    private float volume, pitch = 1;

    private float decay;
    private int frameCount, updateCount;

    /// <param name="sound">Has just begun, and is silent until the first <see cref="Update"/>.</param>
    /// <param name="waitTime">Seconds in which the clip does not begin again, also when it is shorter.</param>
    public SoundState(Sound sound, float waitTime)
    {
        (Sound, this.waitTime) = (sound, waitTime);
        (clip, place, isLoop) = (sound.Clip, sound.Source?.Object, sound.Loop);
        sound.Volume = 0;
    }

    public Sound Sound { get; }

    /// <summary>A loop that has faded to nothing.</summary>
    public bool IsSilent => isLoop && Sound.Volume < 0.001f;

    private float PlayedTime => Sound ? Sound.Time : (float)(Time.Now - startTime);

    /// <summary>Whether this sound stands for one that is to be played now.</summary>
    /// <param name="where">None for anywhere.</param>
    public bool IsSimilar(SceneObject? where, AudioClip other, float otherWaitTime) =>
        clip == other && isLoop == otherWaitTime < 0 && (!where.IsAlive() || place == where) && (isLoop || PlayedTime < otherWaitTime);

    /// <summary>Begins a frame, in which a loop grows quieter unless it is played on.</summary>
    /// <returns>Whether the sound is over, and may begin again.</returns>
    public bool UpdateDecay()
    {
        if (!Sound) return isLoop || PlayedTime >= waitTime;
        frameCount++;
        if (!isLoop) return false;
        updateCount = 0;
        (volume, pitch) = (Sound.Volume, Sound.Pitch);
        Sound.Volume *= MathF.Pow(2, -decay * Time.Delta);
        return false;
    }

    /// <summary>Several strokes on one loop make it as loud as the loudest, at their mean pitch.</summary>
    public void Update(float newVolume, float newPitch, float newDecay, float inertia)
    {
        if (!isLoop && frameCount > 0) return;
        (newVolume, newPitch) = (Numbers.Clamp01(newVolume), Math.Max(newPitch, 0));
        if (isLoop)
        {
            newDecay = Math.Max(newDecay, 0);
            if (newDecay < decay || updateCount == 0) decay = newDecay;
            // One that has just begun has nothing to come from.
            var lag = frameCount == 0 ? 0 : 1 - MathF.Pow(2, -Math.Max(inertia, 0) * Time.Delta);
            newVolume = newVolume < volume
                ? Math.Max(newVolume, MathF.Pow(2, -newDecay * Time.Delta) * volume)
                : newVolume + (volume - newVolume) * lag;
            newPitch += (pitch - newPitch) * lag;
        }
        Sound.Volume = Math.Max(Sound.Volume, newVolume);
        Sound.Pitch = (newPitch + Sound.Pitch * updateCount) / (updateCount + 1);
        updateCount++;
    }
}
