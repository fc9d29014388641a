using System.Collections;
using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Begins a scene out of one colour, and leads into another scene through it.</summary>
public sealed class SceneFader : Behaviour
{
    /// <summary>The scene to go to.</summary>
    public int levelID;

    /// <summary>1: on the way to another scene, -1: coming into this one, 0: neither. A scene that begins with 1 goes on at once.</summary>
    public int direction;

    /// <summary>All sounds fade as well.</summary>
    public bool fade_sounds = true;

    public float flash_duration = 0.2f;
    public Color flash_color = Color.White;
    public AudioClip? flash_sound;
    public Shader? flash_shader;

    private Material? flash_material;
    private double flash_time_start;
    private Routine? fade;

    /// <param name="levelID">Below 0, the one that was set before.</param>
    public void LoadScene(int levelID = -1)
    {
        if (levelID >= 0) this.levelID = levelID;
        Audio.PlaySound(flash_sound);
        Begin(1);
        if (fade_sounds) AudioController.FadeAll(flash_duration, 0);
    }

    /// <param name="levelID">Below 0 no scene is loaded.</param>
    /// <param name="pre">Clean up before, and after with <paramref name="post"/>.</param>
    public static void LoadLevelAndCleanup(int levelID, bool pre, bool post)
    {
        if (pre)
        {
            ManualCleanup();
            RuntimeAssets.GCCollect();
        }
        if (levelID >= 0) Scenes.Load(levelID);
        if (!post) return;
        RuntimeAssets.GCCollect();
        GC.Collect();
    }

    /// <summary>Ends every part that can be painted, and keeps its paint.</summary>
    public static void ManualCleanup()
    {
        foreach (var part in Scenes.All<ContourDrawable>(includeInactive: true).ToList())
        {
            part.EndStrokeAndKeep();
            part.Dispose(clearDerivInfo: false);
            Destroy(part.Object);
        }
    }

    protected override void Start()
    {
        GC.Collect();
        if (direction != 0) LoadScene(levelID);
        else Begin(-1);
    }

    protected override void OnDestroy() => fade?.Stop();

    private void Begin(int direction)
    {
        (this.direction, flash_time_start) = (direction, Time.Now);
        fade?.Stop();
        // Once the sounds have gone, the other scene must come, also when this object falls asleep.
        fade = RoutineHelper.StartRoutine(Fade());
    }

    private IEnumerator Fade()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            var time = (float)(Time.Now - flash_time_start);
            var share = flash_duration > 0 ? Numbers.Clamp01(time / flash_duration) : 1;
            Flash.Draw(ref flash_material, flash_shader, flash_color, direction < 0 ? 1 - share : share);
            if (time <= flash_duration) continue;
            var isLeaving = direction > 0;
            direction = 0;
            if (isLeaving) LoadLevelAndCleanup(levelID, pre: true, post: true);
            yield break;
        }
    }
}
