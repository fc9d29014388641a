using System.Collections;
using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.Painting.Recording;
using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.Painting;

/// <summary>The sounds of all strokes. Strokes that sound the same share one loop, which follows the loudest of them.</summary>
public static class PaintableManagerSounds
{
    private static readonly List<SoundState> SoundStates = [];
    private static int lastFrame = -1;
    private static Routine? fading;

    static PaintableManagerSounds() => StaticState.OnReset(static () => (UserCount, lastFrame) = (0, -1));

    /// <summary>The number of managers; the last one takes all sounds with it.</summary>
    public static int UserCount
    {
        get;
        set
        {
            field = value;
            if (value <= 0) Clear();
        }
    }

    public static int Count => SoundStates.Count;

    /// <summary>Lets the loops fade that nobody plays on. Acts once a frame.</summary>
    public static void Decay()
    {
        if (lastFrame == Time.Frame) return;
        lastFrame = Time.Frame;
        for (var i = SoundStates.Count - 1; i >= 0; i--)
        {
            if (!SoundStates[i].UpdateDecay() && (UserCount > 0 || !SoundStates[i].IsSilent)) continue;
            SoundStates[i].Sound.Destroy(0);
            SoundStates.RemoveAt(i);
        }
    }

    /// <summary>Plays what the stroke's tool sounds like. Beside the paintable zone most tools are silent.</summary>
    /// <param name="direction">1 for the start of the stroke, 0 while it goes on, -1 for its end.</param>
    public static void Play(SceneObject? sceneObject, PaintingStroke? stroke, int direction, StrokeSoundDynamics soundDynamics = default, PaintingSoundRecorder? recorder = null)
    {
        if (stroke?.Tool is not { } tool || !tool.IncrementOnEmpty && !stroke.IsInsideZone) return;
        if (direction != 0) Play(direction > 0 ? tool.SoundStart : tool.SoundEnd, 0, 0, 0, 1, 1);
        else if (tool.SoundWaitTime < 0 || stroke.DeltaSplats > 0)
            Play(tool.SoundActive, tool.SoundWaitTime, tool.SoundDecay, tool.SoundInertia, soundDynamics.Volume, soundDynamics.Pitch);

        void Play(AudioClip? clip, float waitTime, float decay, float inertia, float volume, float pitch)
        {
            PaintableManagerSounds.Play(sceneObject, clip, waitTime, decay, inertia, volume, pitch);
            recorder?.Add(clip, waitTime, decay, inertia, volume, pitch);
        }
    }

    /// <param name="sceneObject">Where it sounds; none is everywhere.</param>
    /// <param name="waitTime">Below 0 the clip is a loop that all share; above 0 it starts again only after so many seconds.</param>
    /// <param name="decay">How often a second a loop's volume halves when it is no longer played.</param>
    /// <param name="inertia">How quickly a loop follows volume and pitch.</param>
    public static void Play(SceneObject? sceneObject, AudioClip? clip, float waitTime = 0, float decay = 0, float inertia = 0, float volume = 1, float pitch = 1)
    {
        Decay();
        if (clip.IsAlive()) FindOrStart(sceneObject, clip, waitTime)?.Update(volume, pitch, decay, inertia);
    }

    private static SoundState? FindOrStart(SceneObject? sceneObject, AudioClip clip, float waitTime)
    {
        if (waitTime != 0)
            foreach (var state in SoundStates)
                if (state.IsSimilar(sceneObject, clip, waitTime))
                    return state;
        if (AudioController.Play(Audio.GroupNameSound, clip, sceneObject, 0, 1, loop: waitTime < 0) is not { } sound) return null;
        SoundStates.Add(new SoundState(sound, waitTime));
        if (fading is not { IsDone: false }) fading = RoutineHelper.StartRoutine(Fade());
        return SoundStates[^1];
    }

    /// <summary>Also where the managers sleep, and after a replay without one.</summary>
    private static IEnumerator Fade()
    {
        while (SoundStates.Count > 0)
        {
            Decay();
            yield return null;
        }
    }

    private static void Clear()
    {
        foreach (var state in SoundStates) state.Sound.Destroy(0);
        SoundStates.Clear();
    }
}
