using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.Painting;

/// <summary>The patterns that areas can be filled with, by the names under which paintings are saved.</summary>
public static class PaintingPatterns
{
    private static readonly Dictionary<string, Texture> ByName = [];

    static PaintingPatterns() => StaticState.OnReset(ByName.Clear);

    public static int Count => ByName.Count;

    /// <summary>Takes the place of an earlier pattern of the same name.</summary>
    public static void Add(Texture? texture)
    {
        if (texture.IsAlive()) ByName[texture.Name] = texture;
    }

    public static Texture? Get(string? name) => name == null ? null : ByName.GetValueOrDefault(name);

    public static bool Contains([NotNullWhen(true)] string? name) => name != null && ByName.ContainsKey(name);

    public static bool Contains([NotNullWhen(true)] Texture? texture) => texture.IsAlive() && ByName.ContainsValue(texture);

    public static void Remove(string? name)
    {
        if (name != null) ByName.Remove(name);
    }

    public static void Remove(Texture? texture)
    {
        if (texture.IsAlive()) ByName.Remove(texture.Name);
    }

    public static IEnumerable<Texture> Enumerate() => ByName.Values;
}
