namespace Game;

/// <summary>What makes an animal and its items, as people write it in "Characters/(name).json". Drawings, lessons and scenes go by the same names.</summary>
public sealed class CharacterSheet : SettingsAsset
{
    public ItemOrCharacterBehaviour.CharacterType Character;

    /// <summary>The figure was drawn looking to the left.</summary>
    public bool LooksLeft;

    /// <summary>It plays in water, over no ground.</summary>
    public bool Swims;

    /// <summary>In the order in which the screens show them.</summary>
    public ItemSheet[] Items = [];
}

/// <summary>An item and its place beside the animal when they play together.</summary>
public sealed class ItemSheet
{
    internal const float UsualFocusTime = 1.5f;

    public ItemOrCharacterBehaviour.CharacterType Item;

    /// <summary>From the middle of the animal to the middle of the item, in units of the drawings.</summary>
    public float X, Y;

    /// <summary>How much farther to each side their scene goes than they and some room for jumps, in units of the drawings.</summary>
    public float Left, Right, Up, Down;

    /// <summary>While its scene plays it hangs from the upper edge of the window.</summary>
    public bool Hangs;

    /// <summary>A drawing that shows in the item's glass while its scene plays.</summary>
    public string Reflection = "";

    /// <summary>In its play cell it is a whole small copy of itself, so many times its size, and not a simpler picture.</summary>
    public bool IsScaled;
    public float CellScale = 0.5f;

    /// <summary>Seconds of the camera's flight to an item that plays alone.</summary>
    public float FocusTime = UsualFocusTime;
}
