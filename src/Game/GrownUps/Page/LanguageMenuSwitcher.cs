namespace Game;

/// <summary>Opens the list of languages, and shuts it again.</summary>
public sealed class LanguageMenuSwitcher : ButtonBehaviour
{
    private static readonly int Open = Animator.StringToHash("OpenLanguage");

    public Animator animator = null!;

    private bool isOpen;

    protected override void Wake() => Click += (_, _) => animator.SetBool(Open, isOpen = !isOpen);
}
