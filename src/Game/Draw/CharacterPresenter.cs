namespace Game;

/// <summary>Shows the animal in the corner of the drawing screen while one of its items is painted.</summary>
public sealed class CharacterPresenter : Component
{
    private static readonly int Hide = Animator.StringToHash("Hide"), Watch = Animator.StringToHash("Watch");

    public SceneObject itemCell = null!, characterCell = null!;

    private CharacterBehaviour? character;

    public void CopyCharacterToCell(CharacterBehaviour character, ItemBehaviour item)
    {
        Object.SetActive(true);
        this.character = character;
        item.SetParent(itemCell, true, false);
        character.SetParent(characterCell, false, false);
        character.Object.SetActive(true);
        item.Object.SetActive(true);
        (character.Transform.LocalPosition, character.Transform.LocalScale) = character.parametersForDrawScene;
        character.Animator.SetBool(Watch, true);
    }

    public void HideCharacter()
    {
        character?.Animator.SetBool(Watch, false);
        Object.GetComponentInChildren<Animator>()?.SetTrigger(Hide);
    }
}
