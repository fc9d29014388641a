namespace Game;

/// <summary>Switches the music on and off in a menu, by a movement of its own.</summary>
public sealed class MusicSwitcherBehaviour : ButtonBehaviour
{
    private static readonly int MusicEnable = Animator.StringToHash("MusicEnable");

    private Animator animator = null!;

    protected override void Wake()
    {
        Click += Switch;
        animator = GetComponent<Animator>()!;
        animator.SetBool(MusicEnable, AudioDirector.IsMusicOn);
    }

    protected override void OnDestroy() => Click -= Switch;

    private void Switch(object? sender, EventArgs e)
    {
        AudioDirector.IsMusicOn = !AudioDirector.IsMusicOn;
        animator.SetBool(MusicEnable, AudioDirector.IsMusicOn);
    }
}
