namespace Game;

/// <summary>All animals of the game. The first entry of each counts.</summary>
public sealed class CharactersDatabaseAsset : SettingsAsset
{
    [Stored] private List<CharacterData> characters = [];

    public IReadOnlyList<CharacterData> Characters => characters;
}
