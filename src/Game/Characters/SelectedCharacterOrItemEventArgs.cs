namespace Game;

/// <summary>What the child has chosen; the screens hand it on to one another.</summary>
public sealed class SelectedCharacterOrItemEventArgs(CharacterBehaviour character, ItemBehaviour? item = null) : EventArgs
{
    public CharacterBehaviour Character { get; } = character;

    /// <summary>None when the animal itself was chosen.</summary>
    public ItemBehaviour? Item { get; } = item;
}
