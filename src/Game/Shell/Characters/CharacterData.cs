namespace Game;

/// <summary>Where the template of an animal is found.</summary>
public sealed class CharacterData
{
    [Stored] private ItemOrCharacterBehaviour.CharacterType remoteIndex;
    [Stored] private string path = "";

    public ItemOrCharacterBehaviour.CharacterType RemoteIndex => remoteIndex;
    public string Path => path;
}
