using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class CanvasBrushPreset
{
    /// <summary>A sound that goes on and on and is as loud as the brush is quick.</summary>
    public sealed class SoundState
    {
        private Sound? sound;
        private int frame;
        private float max_speed, old_speed, avg_speed;

        /// <summary>May come several times in a frame; the quickest counts.</summary>
        public void Update(AudioClip? clip, float speed)
        {
            if (clip == null || ContourAnalyzisSettings.Instance is not { } settings) return;
            if (!sound) sound = Audio.FindSound(clip) ?? Audio.PlaySound(clip, volume: 0, loop: true);
            if (sound == null) return;
            if (frame != Time.Frame)
            {
                frame = Time.Frame;
                sound.Volume *= settings.PaintSoundDecay;
                old_speed = avg_speed = Math.Min(avg_speed, max_speed);
                max_speed = 0;
            }
            max_speed = Math.Max(max_speed, speed);
            avg_speed = (max_speed + old_speed * settings.PaintSoundTau) / (settings.PaintSoundTau + 1);
            sound.Volume = Numbers.Clamp01(Math.Max(sound.Volume, avg_speed * settings.PaintSoundScale));
        }

        public void Silence()
        {
            (max_speed, old_speed, avg_speed) = (0, 0, 0);
            if (sound) sound.Volume = 0;
        }
    }
}
