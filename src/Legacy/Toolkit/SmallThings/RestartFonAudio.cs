namespace Vuro.ToolKit.Legacy;

/// <summary>Lets the background music rest while another scene than its own is shown.</summary>
public sealed class RestartFonAudio : Behaviour
{
    /// <summary>The build index of the music's scene.</summary>
    public int foneAudioLevel = 1;

    private AudioSource? _audio;
    private bool _statePause, _statePrevPlaying;

    protected override void Update()
    {
        if (_audio.IsNotAlive())
        {
            _audio = GetComponent<AudioSource>();
            return;
        }
        var isAway = Scenes.Active.BuildIndex != foneAudioLevel;
        if (isAway == _statePause) return;
        _statePause = isAway;
        if (isAway)
        {
            _statePrevPlaying = _audio.IsPlaying;
            _audio.Pause();
        }
        else if (_statePrevPlaying) _audio.Resume();
    }
}
