using System.Collections;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>The game's music, one tune at a time, and what it says of its own accord. Music survives loads of the scene.</summary>
public static class AudioDirector
{
    private const float MusicVolume = 0.1f;

    /// <summary>How often the home screen invites the child in one visit.</summary>
    private const int StartSceneAttractorPlayCount = 3;

    /// <summary>Fades to silence and then ends the sound.</summary>
    private const float Gone = -1;

    private static readonly ILog Logger = LogFactory.Create(typeof(AudioDirector));

    static AudioDirector() => StaticState.OnReset(static () => MusicSettingChanged = null);

    public static event EventHandler? MusicSettingChanged;

    /// <summary>Kept for the next runs.</summary>
    public static bool IsMusicOn
    {
        get => EnginePreferences.GetInt(PrefNames.Common.EnginePrefsIsMusicOn, 1) == 1;
        set => SetMusicState(value);
    }

    /// <summary>Kept for the next runs, like the music's.</summary>
    public static bool IsVoiceOn => EnginePreferences.GetInt(PrefNames.Common.EnginePrefsIsVoiceOn, 1) == 1;

    private static Group Music => AudioController.GetGroup(Audio.GroupNameMusic);
    private static Group Voice => AudioController.GetGroup(Audio.GroupNameVoice);

    public static void SetMusicState(bool state)
    {
        EnginePreferences.Set(PrefNames.Common.EnginePrefsIsMusicOn, state ? 1 : 0);
        EnginePreferences.Save();
        if (!Music.Sounds.Any()) SetupBackgroundMusic(false);
        Music.Fade(1, state ? MusicVolume : 0);
        MusicSettingChanged.Raise(null, EventArgs.Empty);
    }

    public static void SetVoiceState(bool state)
    {
        EnginePreferences.Set(PrefNames.Common.EnginePrefsIsVoiceOn, state ? 1 : 0);
        EnginePreferences.Save();
        Voice.Fade(1, state ? 1 : 0);
    }

    /// <param name="draw">The tune for drawing in place of the one for home.</param>
    public static void SetupBackgroundMusic(bool draw)
    {
        var name = draw ? PrefNames.DrawScene.ResourcesAudioBackground : PrefNames.StartScene.ResourcesAudioBackground;
        var tune = Resources.Load<AudioClip>(name);
        if (tune == null) Logger.Error("Audio file not found {0}", name);
        Music.Play(tune, loop: true, dontDestroy: true);
        Music.Volume = MusicVolume;
    }

    /// <inheritdoc cref="SetupBackgroundMusic"/>
    public static void ChangeBackgroungMusic(bool draw)
    {
        if (!IsMusicOn) return;
        Music.FadeAll(1, Gone);
        SetupBackgroundMusic(draw);
    }

    public static void FadeVoice() => Voice.FadeAll(1, Gone);

    public static void SetupDrawSceneVoice() => Voice.Play(AudioBundle.Instance?.GetAudioClip(PrefNames.DrawScene.VoiceShowingPalette));

    /// <summary>Invites a child who looks on, once anything was ever painted. Runs as long as the home screen's own object does.</summary>
    public static IEnumerator SetupStartSceneVoice()
    {
        while (!UserSketch.Store.HasPaintings) yield return Wait.Seconds(1);
        for (var count = 0; count < StartSceneAttractorPlayCount; count++)
        {
            do yield return Wait.Seconds(5);
            while (AppState.instance.uiViewMode != 0);
            AudioBundle.Instance?.UpdateBundle();
            if (AudioBundle.Instance?.GetAudioClip(PrefNames.StartScene.VoiceAttractor) is { } clip)
            {
                Voice.Play(clip);
                yield return Wait.Seconds(clip.Length + 20);
            }
            else
            {
                // Voices are not part of every installation.
                Logger.Info("Audio file not found {0}", PrefNames.StartScene.VoiceAttractor);
            }
        }
    }
}
