using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>Says the name of a colour.</summary>
public static class ColorVoice
{
    /// <summary>The words with which the screen greets; nothing speaks over them.</summary>
    private const string Greeting = PrefNames.DrawScene.VoiceShowingPalette;

    static ColorVoice() => StaticState.OnReset(static () => Find = null);

    /// <summary>Finds a spoken word in the child's language; without it colours are silent.</summary>
    public static Func<string, AudioClip?>? Find { get; set; }

    public static void Say(string name)
    {
        var group = AudioController.GetGroup(Audio.GroupNameVoice);
        if (!group.Find(Greeting).Any()) group.Play(Find?.Invoke(name));
    }
}
