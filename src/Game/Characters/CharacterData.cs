namespace Game;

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
