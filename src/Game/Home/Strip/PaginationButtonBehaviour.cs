using Vuro.ToolKit.StandardMenus;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>An animal in the strip.</summary>
public sealed class PaginationButtonBehaviour : ButtonWidget
{
    [Stored] private RectTransform rectTransform = null!;
    [Stored] private CharacterType characterType;

    private Pagination.PaginationButtonInfo eventArgs = null!;

    /// <summary>It was touched.</summary>
    public event EventHandler<Pagination.PaginationButtonInfo>? Click;

    /// <summary>It came nearest to the middle of the strip.</summary>
    public event EventHandler<Pagination.PaginationButtonInfo>? Select;

    /// <summary>The strip came to rest with it in the middle.</summary>
    public event EventHandler<Pagination.PaginationButtonInfo>? SelectOnEasel;

    /// <summary>Of its whole place in the strip.</summary>
    public RectTransform RectTransform => rectTransform;

    public CharacterType CharacterType => characterType;

    public void SetUp(CharacterType character, RectTransform place) => (characterType, rectTransform) = (character, place);

    /// <summary>Its own; they play when somebody says so.</summary>
    public Particles? Rays { get; private set; }

    /// <inheritdoc cref="Rays"/>
    public Particles? Sparks { get; private set; }

    /// <param name="rays">Copied, as the sparks are.</param>
    public void Initialize(SceneObject? rays = null, SceneObject? sparks = null)
    {
        eventArgs = new(this);
        (Rays, Sparks) = (CopyOf(rays), CopyOf(sparks));

        Particles? CopyOf(SceneObject? effect) => effect?.Copy(Transform).GetComponentInChildren<Particles>(includeInactive: true);
    }

    /// <summary>Acts as when touched, without a sound.</summary>
    public void EmulateTouch() => DoTouch();

    public void EmulateSelect() => Select.Raise(this, eventArgs);

    public void EmulateSelectOnEasel() => SelectOnEasel.Raise(this, eventArgs);

    protected override void DoTouch()
    {
        base.DoTouch();
        Click.Raise(this, eventArgs);
    }
}
