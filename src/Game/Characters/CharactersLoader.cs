namespace Game;

/// <summary>Makes animals when a screen needs them.</summary>
public sealed class CharactersLoader : Behaviour
{
    [Stored] private CharactersDatabaseAsset? charactersDatabase;
    [Stored] private Transform? holder;

    /// <param name="place">The home of all animals that are made.</param>
    public void SetUp(CharactersDatabaseAsset database, Transform place) => (charactersDatabase, holder) = (database, place);

    /// <summary>Those named come first, the others after them. Names that no animal has are passed over.</summary>
    /// <param name="names">With commas between them.</param>
    public IEnumerable<ItemOrCharacterBehaviour.CharacterType> InOrder(string names)
    {
        var all = charactersDatabase!.Characters.Select(c => c.RemoteIndex).ToList();
        return names.Split(',').Select(static n => Enum.TryParse(n, ignoreCase: true, out ItemOrCharacterBehaviour.CharacterType one) ? one : default)
            .Where(all.Contains).Union(all);
    }

    /// <summary>A new animal with each call.</summary>
    public CharacterBehaviour Load(ItemOrCharacterBehaviour.CharacterType characterType)
    {
        var data = charactersDatabase!.Characters.FirstOrDefault(c => c.RemoteIndex == characterType);
        var template = data == null ? null : Resources.Load<SceneObject>(data.Path);
        return template?.Copy(holder).GetComponent<CharacterBehaviour>()
            ?? throw new InvalidDataException($"'{charactersDatabase.Name}' leads to no animal for {characterType}.");
    }
}
