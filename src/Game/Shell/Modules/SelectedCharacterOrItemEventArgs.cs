namespace Game;

/// <summary>What the child has chosen, handed from screen to screen.</summary>
/// <param name="item">None when the animal itself was chosen.</param>
public sealed class SelectedCharacterOrItemEventArgs(CharacterBehaviour character, ItemBehaviour? item = null) : EventArgs
{
    public CharacterBehaviour Character { get; } = character;
    public ItemBehaviour? Item { get; } = item;
}
