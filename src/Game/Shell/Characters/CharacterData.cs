namespace Game;

/// <summary>Where the template of an animal is found.</summary>
public sealed record CharacterData(ItemOrCharacterBehaviour.CharacterType RemoteIndex, string Path);
