namespace Game;

/// <summary>The two pictures between which the child chooses: play, or draw.</summary>
public sealed class ChoosePresenter : Component
{
    public ButtonBehaviour playButton = null!, drawButton = null!;
    public Animator animator = null!;
}
