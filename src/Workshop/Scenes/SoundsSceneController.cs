/*
 * Collects the clips of all folders into one list at the start and walks round it in either
 * direction. Start only shows the current name; a sound is heard after a step or a repeat.
 */
namespace Workshop;

/// <summary>Plays one sound after the other.</summary>
public sealed class SoundsSceneController : Behaviour
{
    private const string PlaceKey = "CurrentSound";

    /// <summary>The voices of a family, where there are any, come first.</summary>
    private static readonly string[] Folders = ["Sounds/de", "Sounds", "UI/Sounds"];

    public Label label = null!;

    private IReadOnlyList<AudioClip> clips = [];
    private AudioSource source = null!;
    private int index;

    public void NextSound()
    {
        Go(1);
        EnginePreferences.Set(PlaceKey, index);
    }

    public void PrevSound() => Go(-1);

    public void RepeatSound() => PlaySound();

    public void PlaySound()
    {
        if (clips.Count == 0) return;
        source.Clip = clips[index];
        source.Play();
    }

    protected override void Start()
    {
        clips = [.. Folders.SelectMany(Resources.LoadAll<AudioClip>)];
        // The list may have become shorter since the place was stored: 12 with ten clips gives 9.
        // Without clips the upper limit stays 0, as Clamp throws if it is below the lower.
        index = Math.Clamp(EnginePreferences.GetInt(PlaceKey), 0, Math.Max(clips.Count - 1, 0));
        source = GetComponent<AudioSource>()!;
        UpdateLabel();
    }

    private void Go(int step)
    {
        if (clips.Count == 0) return;
        // Adding the count keeps a step back from 0 positive: with five clips, (0 - 1 + 5) % 5 is
        // 4.
        index = (index + step + clips.Count) % clips.Count;
        UpdateLabel();
        PlaySound();
    }

    private void UpdateLabel() => label.Text = clips.Count == 0 ? "There are no sounds." : $"{clips[index].Name}\n{index}/{clips.Count - 1}";
}
