namespace Vuro.Engine;

/// <summary>Names for the layers 0 to 31, given by the program at its start.</summary>
public static class Layers
{
    public const int Count = 32;

    private static readonly string[] Names = new string[Count];

    static Layers()
    {
        Clear();
        StaticState.OnReset(Clear);
    }

    public static void Define(int layer, string name) => Names[layer] = name;

    /// <summary>The number of a layer, or null for an unknown name.</summary>
    public static int? Find(string name) => name != "" && Array.IndexOf(Names, name) is >= 0 and var layer ? layer : null;

    private static void Clear()
    {
        Array.Fill(Names, "");
        Names[0] = "Default";
    }
}
