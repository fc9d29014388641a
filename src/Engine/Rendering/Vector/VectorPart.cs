namespace Vuro.Engine;

/// <summary>A named part of a <see cref="VectorPicture"/> that can be moved, hidden and tinted on its own.</summary>
public sealed class VectorPart
{
    public required string Name { get; init; }

    /// <summary>The number of the part that carries this one along; -1 for the picture itself.</summary>
    public int Parent { get; init; } = -1;

    /// <summary>The point about which it turns and stretches, in the picture's units.</summary>
    public Vector2 Pivot { get; init; }

    public bool IsShown { get; init; } = true;

    /// <summary>What the artist noted beside the part, by name.</summary>
    public IReadOnlyDictionary<string, string> Notes { get; init; } = new Dictionary<string, string>();

    public IReadOnlyList<VectorLayer> Layers { get; init; } = [];
}
