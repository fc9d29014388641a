namespace Vuro.Engine;

/// <summary>
/// A drawing that is sharp at every size. It lies around its own origin with y up, and comes apart into named parts.
/// Files of this kind are made from SVG drawings when the game is built.
/// </summary>
public sealed class VectorPicture : EngineObject
{
    public const string ShaderName = "Vector/Ink";

    /// <summary>The part that takes a colour from outside, where there is one; all others then keep theirs.</summary>
    public const string TintedPart = "tint";

    private static Material? ink;

    /// <summary>The sheet on which it was drawn, around the picture's origin.</summary>
    public Rect Sheet { get; init; }

    /// <summary>Each after the one that carries it.</summary>
    public IReadOnlyList<VectorPart> Parts { get; init; } = [];

    /// <summary>What all vector pictures are drawn with, unless a renderer gets a material of its own.</summary>
    public static Material Ink => Material.Shared(ref ink, ShaderName);

    /// <exception cref="InvalidDataException">The data is no picture, or damaged.</exception>
    public static VectorPicture Read(byte[] data) => VectorPictureFile.Read(data);

    public byte[] Write() => VectorPictureFile.Write(this);

    public VectorPart? Find(string part) => Parts.FirstOrDefault(p => p.Name == part);

    /// <summary>Does the long part of <see cref="Build"/> beforehand, on any thread.</summary>
    internal void MakeMeshes()
    {
        foreach (var part in Parts)
            foreach (var layer in part.Layers)
                layer.MeshAround(part.Pivot);
    }

    /// <summary>What shows of it, from back to front.</summary>
    /// <param name="part">Only this part and what it carries.</param>
    internal IEnumerable<VectorShape> ShapesOf(string? part, Color tint)
    {
        var hasTint = Find(TintedPart) != null;
        var layers = new List<(VectorLayer Layer, bool IsTinted)>();
        // A part comes after the one that carries it, and goes with it.
        var (isWanted, isShown, isTinted) = (new bool[Parts.Count], new bool[Parts.Count], new bool[Parts.Count]);
        for (var i = 0; i < Parts.Count; i++)
        {
            var (own, carrier) = (Parts[i], Parts[i].Parent);
            isWanted[i] = part == null || own.Name == part || carrier >= 0 && isWanted[carrier];
            isShown[i] = own.IsShown && (carrier < 0 || isShown[carrier]);
            isTinted[i] = !hasTint || own.Name == TintedPart || carrier >= 0 && isTinted[carrier];
            if (isWanted[i] && isShown[i]) layers.AddRange(own.Layers.Select(l => (l, isTinted[i])));
        }
        return layers.OrderBy(l => l.Layer.Depth).SelectMany(l => l.IsTinted ? l.Layer.Shapes.Select(s => s with { Color = (Color)s.Color * tint }) : l.Layer.Shapes);
    }

    /// <summary>
    /// Makes scene objects of it: one for each part, at its pivot and below the part that carries it, and below that one
    /// for each layer. Farther parts lie at greater z, one unit for each layer.
    /// </summary>
    /// <param name="finish">Called with each part's object once its layers are there, and before anything wakes.</param>
    public SceneObject Build(string name, Transform? parent = null, Action<VectorPart, SceneObject>? finish = null)
    {
        using var hold = Scenes.HoldWakes();
        var root = new SceneObject(name, parent);
        var made = new (Transform Transform, Vector3 Place)[Parts.Count];
        for (var i = 0; i < Parts.Count; i++)
        {
            var part = Parts[i];
            var (carrier, carrierPlace) = part.Parent < 0 ? (root.Transform, Vector3.Zero) : made[part.Parent];
            var place = new Vector3(part.Pivot, part.Layers.Count > 0 ? -part.Layers[0].Depth : carrierPlace.Z);
            var target = new SceneObject(part.Name, carrier);
            target.Transform.LocalPosition = place - carrierPlace;
            target.SetActive(part.IsShown);
            made[i] = (target.Transform, place);
            foreach (var layer in part.Layers)
            {
                var sheet = new SceneObject(layer.Name, target.Transform);
                sheet.Transform.LocalPosition = new Vector3(0, 0, -layer.Depth - place.Z);
                sheet.AddComponent<MeshFilter>().SharedMesh = layer.MeshAround(part.Pivot);
                sheet.AddComponent<MeshRenderer>().SharedMaterial = Ink;
            }
            finish?.Invoke(part, target);
        }
        return root;
    }
}
