using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>
/// A named value that shaders read. A name turns into one by itself; code that uses it every frame keeps it in a static field
/// and so looks the name up only once.
/// </summary>
public readonly record struct ShaderProperty
{
    private const string PlacementEnding = "_ST";
    private static readonly ConcurrentDictionary<string, ShaderProperty> ByName = new();
    private static readonly List<string> Names = [];
    private static readonly List<int> Placements = [];

    public static readonly ShaderProperty Color = "_Color", MainTexture = "_MainTex";

    private ShaderProperty(int id) => Id = id;

    public int Id { get; }

    public string Name { get { lock (Names) return Names[Id]; } }

    /// <summary>Scale (x, y) and offset (z, w) that go along with a texture.</summary>
    internal ShaderProperty Placement
    {
        get
        {
            lock (Names)
            {
                if (Placements[Id] < 0) Placements[Id] = Find(Names[Id] + PlacementEnding).Id;
                return new ShaderProperty(Placements[Id]);
            }
        }
    }

    /// <summary>(1, 1, 0, 0) for the placement of a texture, zero for all else.</summary>
    internal System.Numerics.Vector4 ValueWhenMissing => Name.EndsWith(PlacementEnding) ? new(1, 1, 0, 0) : default;

    public static implicit operator ShaderProperty(string name) => Find(name);

    public override string ToString() => Name;

    private static ShaderProperty Find(string name)
    {
        if (ByName.TryGetValue(name, out var known)) return known;
        lock (Names)
        {
            if (ByName.TryGetValue(name, out known)) return known;
            Names.Add(name);
            Placements.Add(-1);
            return ByName[name] = new ShaderProperty(Names.Count - 1);
        }
    }
}
