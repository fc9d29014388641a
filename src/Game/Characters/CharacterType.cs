namespace Game;

/// <content>The names of all animals and items.</content>
public partial class ItemOrCharacterBehaviour
{
    /// <summary>For so many of an animal's items there is a place at home.</summary>
    public const int MostItems = 5;

    /// <summary>Under which the drawing, the lesson and the scene are found: "cat-box" for Cat_Box.</summary>
    public static string FileNameOf(CharacterType kind) => kind.ToString().ToLowerInvariant().Replace('_', '-');

    /// <summary>Each has a sheet, or a line in one, in content/Resources/Characters. Preferences keep the names and reports the numbers, so neither may change.</summary>
    public enum CharacterType
    {
        Null = 0,
        Cat = 1,
        Caterpillar = 2,
        Dog = 3,
        Fish = 4,
        Hamster = 5,
        Parrot = 6,
        Turtle = 7,
        Cat_Box = 8,
        Cat_Fish = 9,
        Cat_Mouse = 10,
        Caterpillar_Spiderweb = 11,
        Caterpillar_Grape = 12,
        Caterpillar_Flower = 13,
        Dog_House = 14,
        Dog_Bone = 15,
        Dog_Plate = 16,
        Fish_Jellyfish = 17,
        Fish_Bottle = 18,
        Fish_Shell = 19,
        Hamster_Watermelon = 20,
        Hamster_Carrot = 21,
        Hamster_Peas = 22,
        Parrot_Mirror = 23,
        Parrot_Circle = 24,
        Parrot_Microphone = 25,
        Turtle_Skate = 26,
        Turtle_Radio = 27,
        Turtle_Ballon = 28,
    }
}
