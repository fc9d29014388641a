namespace Game;

/// <summary>Switches the music on and off, and shows which it is.</summary>
public sealed class MusicButtonBehaviour : Behaviour
{
    /// <summary>The one that shows while there is music, and the one that shows while there is none.</summary>
    public ButtonBehaviour on = null!, off = null!;

    protected override void Wake()
    {
        Show(null, EventArgs.Empty);
        on.Click += Switch;
        off.Click += Switch;
        AudioDirector.MusicSettingChanged += Show;
    }

    protected override void OnDestroy()
    {
        on.Click -= Switch;
        off.Click -= Switch;
        AudioDirector.MusicSettingChanged -= Show;
    }

    private void Show(object? sender, EventArgs e)
    {
        on.Object.SetActive(AudioDirector.IsMusicOn);
        off.Object.SetActive(!AudioDirector.IsMusicOn);
    }

    private static void Switch(object? sender, EventArgs e)
    {
        if (AppState.instance.uiViewMode == 0) AudioDirector.IsMusicOn = !AudioDirector.IsMusicOn;
    }
}
