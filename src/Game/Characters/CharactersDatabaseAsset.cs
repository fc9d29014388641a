namespace Game;

/// <summary>All animals that the home screen offers. The first entry of each counts.</summary>
public sealed class CharactersDatabaseAsset : SettingsAsset
{
    public List<CharacterData> characters = [];

    public IReadOnlyList<CharacterData> Characters => characters;

    /// <summary>Each animal that has a sheet.</summary>
    public static CharactersDatabaseAsset FromSheets() =>
        new() { Name = "Characters", characters = [.. Resources.LoadAll<CharacterSheet>(CharacterBuilder.Folder).Select(s => new CharacterData(s.Character, CharacterBuilder.PathOf(s.Character)))] };
}
