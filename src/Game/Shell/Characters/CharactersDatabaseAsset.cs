namespace Game;

/// <summary>All animals of the game: each that has a sheet. The first entry of each counts.</summary>
public sealed class CharactersDatabaseAsset : SettingsAsset
{
    private List<CharacterData> characters = [];

    public static CharactersDatabaseAsset FromSheets() =>
        new() { Name = "Characters", characters = [.. Resources.LoadAll<CharacterSheet>(CharacterBuilder.Folder).Select(s => new CharacterData(s.Character, CharacterBuilder.PathOf(s.Character)))] };

    public IReadOnlyList<CharacterData> Characters => characters;
}
