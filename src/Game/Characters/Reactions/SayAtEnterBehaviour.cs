namespace Game;

/// <summary>Lets a figure be heard when its state begins.</summary>
public sealed class SayAtEnterBehaviour : StateBehaviour
{
    /// <summary>A sound that all figures share, and one that each animal has of its own.</summary>
    [Stored] private string hear = "", say = "";

    protected override void OnEnter()
    {
        if (Animator.GetComponent<FigureSounds>() is not { } sounds) return;
        if (hear != "") sounds.Hear(hear);
        if (say != "") sounds.Say(say);
    }
}
