using System.Collections;

namespace Game;

/// <summary>The easel of the home screen with the chosen animal; its paper turns like a page to show another one.</summary>
public sealed class EaselBehaviour : Behaviour
{
    private const float TurnTime = 0.5f;

    private static readonly int StartFlag = Animator.StringToHash("START"), Play = Animator.StringToHash("Play"), Bigger = Animator.StringToHash("Bigger");

    public SceneObject characterContainer = null!;

    /// <summary>The place of the next animal while the page turns.</summary>
    public SceneObject backCharacterContainer = null!;

    public Animator paperAnimator = null!;

    private CharacterBehaviour character = null!;

    public event EventHandler? Click;

    public bool ClickEnabled { get; set; } = true;

    public void Initialize(CharacterBehaviour newCharacter)
    {
        character = newCharacter;
        character.SetParent(characterContainer, false, false);
        PlaceNewCharacter(character);
    }

    public void PlaceNewCharacter(CharacterBehaviour newCharacter)
    {
        TakePose(newCharacter);
        newCharacter.Object.SetActive(true);
        newCharacter.Animator.SetBool(StartFlag, true);
        newCharacter.EnableColliders(false);
    }

    public void MakeBigger() => paperAnimator.SetTrigger(Bigger);

    /// <summary>Turns the page; the old animal goes with it.</summary>
    public IEnumerator LeafOver(CharacterBehaviour newCharacter, Action callback)
    {
        character.Transform.RecursiveSetLayer(GameLayers.OldPage);
        newCharacter.SetParent(backCharacterContainer, false, false);
        PlaceNewCharacter(newCharacter);
        paperAnimator.SetTrigger(Play);
        yield return Wait.Seconds(TurnTime);
        while (!paperAnimator.CurrentState.IsTag("Default")) yield return null;

        character.Object.SetActive(false);
        Destroy(character.Object);
        character = newCharacter;
        character.SetParent(characterContainer, false, false);
        TakePose(character);
        callback();
    }

    private void OnMouseUpAsButtonMT()
    {
        if (ClickEnabled) Click.Raise(this, EventArgs.Empty);
    }

    private static void TakePose(CharacterBehaviour placed) =>
        (placed.Transform.LocalPosition, placed.Transform.LocalScale) = (placed.parametersForCells.LocalPosition, placed.parametersForCells.LocalScale);
}
