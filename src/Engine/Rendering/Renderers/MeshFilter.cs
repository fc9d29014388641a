namespace Vuro.Engine;

/// <summary>Holds the mesh that a <see cref="MeshRenderer"/> on the same object draws.</summary>
public sealed class MeshFilter : Component
{
    [Stored] private Mesh? mesh;

    /// <summary>A mesh that others may use as well.</summary>
    public Mesh? SharedMesh
    {
        get => mesh is { IsAlive: true } ? mesh : null;
        set
        {
            if (mesh == value) return;
            mesh = value;
            Version = Changes.Next();
        }
    }

    internal long Version { get; private set; } = Changes.Next();
}
