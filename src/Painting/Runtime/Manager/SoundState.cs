using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.Painting;

/// <summary>One sound of painting, and how it changes within a frame.</summary>
internal sealed class SoundState(Sound sound)
{
    // As they were when the frame began.
    private float volume, pitch = 1;

    private float decay;
    private int frameCount, updateCount;

    public Sound Sound { get; } = sound;

    /// <summary>Begins a frame, in which a loop grows quieter unless it is played on.</summary>
    /// <returns>Whether the sound is over.</returns>
    public bool UpdateDecay()
    {
        if (!Sound) return true;
        frameCount++;
        if (!Sound.Loop) return false;
        updateCount = 0;
        (volume, pitch) = (Sound.Volume, Sound.Pitch);
        Sound.Volume *= MathF.Pow(2, -decay * Time.Delta);
        return false;
    }

    /// <summary>Several strokes on one loop make it as loud as the loudest, at their mean pitch.</summary>
    public void Update(float newVolume, float newPitch, float newDecay, float inertia)
    {
        if (!Sound.Loop && frameCount > 0) return;
        (newVolume, newPitch) = (Numbers.Clamp01(newVolume), Math.Max(newPitch, 0));
        if (Sound.Loop)
        {
            newDecay = Math.Max(newDecay, 0);
            if (newDecay < decay || updateCount == 0) decay = newDecay;
            var lag = 1 - MathF.Pow(2, -Math.Max(inertia, 0) * Time.Delta);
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
