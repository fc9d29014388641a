namespace Vuro.ToolKit.Sounds;

/// <summary>Plays sounds by clip or by name, and sets the volumes of the three usual groups.</summary>
public static class Audio
{
    public const string GroupNameSound = "sfx";
    public const string GroupNameVoice = "voice_main";
    public const string GroupNameMusic = "music";

    static Audio() => StaticState.OnReset(static () => ClickSound = null);

    /// <summary>The last click of a button.</summary>
    public static Sound? ClickSound { get; private set; }

    public static float SoundVolume
    {
        get => AudioController.GetGroup(GroupNameSound).Volume;
        set => AudioController.GetGroup(GroupNameSound).Volume = value;
    }

    public static float VoiceVolume
    {
        get => AudioController.GetGroup(GroupNameVoice).Volume;
        set => AudioController.GetGroup(GroupNameVoice).Volume = value;
    }

    public static float MusicVolume
    {
        get => AudioController.GetGroup(GroupNameMusic).Volume;
        set => AudioController.GetGroup(GroupNameMusic).Volume = value;
    }

    /// <param name="clipPath">Below "Sounds/"; a sound that is missing is silence.</param>
    /// <param name="speedIsTime">The speed is the number of seconds that the clip shall take.</param>
    /// <param name="groupName">None is the group of effects.</param>
    public static Sound? PlaySound(string clipPath, float volume = 1, float speed = 1, bool speedIsTime = false, bool loop = false,
        float? timeStart = null, string? groupName = null) =>
        PlaySound(Resources.Load<AudioClip>("Sounds/" + clipPath), volume, speed, speedIsTime, loop, timeStart, groupName);

    public static Sound? PlaySound(AudioClip? clip, float volume = 1, float speed = 1, bool speedIsTime = false, bool loop = false,
        float? timeStart = null, string? groupName = null)
    {
        if (!clip.IsAlive()) return null;
        var group = string.IsNullOrEmpty(groupName) ? GroupNameSound : groupName;
        if (AudioController.Play(group, clip, speedIsTime ? clip.Length / speed : speed, loop) is not { } sound) return null;
        if (timeStart is { } time) sound.Time = time;
        sound.Volume = volume;
        return sound;
    }

    /// <summary>The click of buttons. One that can still be heard is enough.</summary>
    public static void PlayClick(float volume = 1)
    {
        if (ClickSound != null && (ClickSound.Volume <= 0 || ClickSound.Paused)) ClickSound.Destroy(0);
        if (!ClickSound) ClickSound = PlaySound(Sound.Click, volume);
    }

    public static void AbortAllSounds() => AudioController.StopAll();

    public static void AbortSound(AudioClip? clip) => Abort(AudioController.Find(clip));

    public static void AbortSound(string clipName) => Abort(AudioController.Find(clipName));

    public static Sound? FindSound(AudioClip? clip) => AudioController.Find(clip).FirstOrDefault();

    public static Sound? FindSound(string clipName) => AudioController.Find(clipName).FirstOrDefault();

    private static void Abort(IEnumerable<Sound> sounds)
    {
        foreach (var sound in sounds) sound.Destroy(0);
    }
}
