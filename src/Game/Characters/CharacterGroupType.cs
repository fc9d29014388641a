namespace Game;

/// <summary>The set to which an animal or an item belongs.</summary>
public enum CharacterGroupType { Default = 0 }
