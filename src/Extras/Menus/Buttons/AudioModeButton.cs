namespace Vuro.ToolKit.StandardMenus;

/// <summary>Switches the music of the whole program on and off. The music outlives its scene, and so does what was chosen.</summary>
public sealed class AudioModeButton : ButtonWidget
{
    private static AudioSource? audio;

    /// <summary>Or first begun; none before that.</summary>
    private static double? pausedAt;

    /// <summary>A template with the music.</summary>
    public string uriAudioObject = "";

    /// <summary>Seconds from the first button to the first note.</summary>
    public float delayStartAudio = 0.5f;

    /// <summary>After so many seconds of silence the music begins anew.</summary>
    public float pauseTimeWait = 15;

    /// <summary>What the button shows.</summary>
    public Texture? on, off;

    private Renderer? widgetRenderer;

    static AudioModeButton() => StaticState.OnReset(static () => audio = null);

    /// <summary>Kept under the name of the piece.</summary>
    private static bool IsOn
    {
        get => EnginePreferences.GetInt(audio!.Clip!.Name, 1) != 0;
        set
        {
            EnginePreferences.Set(audio!.Clip!.Name, value ? 1 : 0);
            EnginePreferences.Save();
        }
    }

    private bool IsPrepared => audio is { IsAlive: true, Clip.Name: not "" } && widgetRenderer != null;

    protected override void DoStart()
    {
        widgetRenderer = widgetSettings.widget?.GetComponent<Renderer>();
        if (!audio.IsAlive()) (audio, pausedAt) = (MakeMusic(), null);
        if (!IsPrepared) return;
        Show();
        if (pausedAt != null) return;
        pausedAt = Time.Real;
        // Of the music's own, for this button may go before.
        if (IsOn) audio!.StartRoutine(RoutineHelper.WaitThenCallback(delayStartAudio, static () => { if (IsOn) audio!.Play(); }));
    }

    protected override bool DoBreakTouch() => AppState.instance.isShowUIView || AppState.instance.lockWidgets;

    protected override void DoTouch()
    {
        if (!IsPrepared) return;
        IsOn = !IsOn;
        Show();
        if (!IsOn)
        {
            audio!.Pause();
            pausedAt = Time.Real;
            return;
        }
        if (Time.Real - pausedAt > pauseTimeWait) audio!.Stop();
        audio!.Play();
    }

    private AudioSource? MakeMusic()
    {
        if (Resources.Load<SceneObject>(uriAudioObject) is not { } template) return null;
        var music = template.Copy();
        music.Name = "_fvtAuto_" + template.Name;
        music.SurviveSceneLoads();
        return music.GetComponent<AudioSource>();
    }

    private void Show() => widgetRenderer!.Material!.MainTexture = IsOn ? on : off;
}
