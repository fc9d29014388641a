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

/// <summary>Where the template of an animal is found.</summary>
public sealed class CharacterData
{
    [Stored] private ItemOrCharacterBehaviour.CharacterType remoteIndex;
    [Stored] private string path = "";

    private CharacterData() { }

    public CharacterData(ItemOrCharacterBehaviour.CharacterType remoteIndex, string path) => (this.remoteIndex, this.path) = (remoteIndex, path);

    public ItemOrCharacterBehaviour.CharacterType RemoteIndex => remoteIndex;
    public string Path => path;
}
